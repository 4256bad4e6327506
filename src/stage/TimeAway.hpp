// How long the player was away from the place that is played, as far as nobody has paid for it yet. What is due stays
// due: the time of leaving that every save holds is the present one less the unpaid seconds. So nothing is lost when
// the game ends or the player goes elsewhere before collecting, and no time of play is ever paid.
#pragma once

class TimeAway {
public:
  void arrive();    // from another place, or at the start of the game
  void putAway();   // the game's window; saves made until the player is back keep the time of leaving
  void comeBack();  // to the game's window; nothing on the way to a place
  bool isPutAway() const { return isPutAway_; }
  void storeLeaving();         // into the records of this place
  void leave();                // for another place: until the player arrives there, its records stay as they are
  void settle() { due_ = 0; }  // the player has got what was earned meanwhile
  bool isOnTheWay() const { return due_ == onTheWay; }  // to a place, so nobody knows yet
  int due() const { return due_ > 0 ? due_ : 0; }       // seconds, also beyond those that count

private:
  static constexpr int onTheWay = -1;
  int due_ = onTheWay;
  bool isPutAway_ = false;
};

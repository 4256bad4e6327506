// How long the player was away from the place that is played, as far as nobody has paid him for it yet. What is due
// stays due: the time of leaving that every save holds is the present one less the unpaid seconds. So nothing is lost
// when the game ends or he goes elsewhere before he has collected, and no time of play is ever paid.
#pragma once

class TimeAway {
public:
  void arrive();        // from another place, or at the start of the game
  void comeBack();      // to the game's window; nothing while he is on his way to a place
  void storeLeaving();  // into the records of this place
  void leave();         // for another place: until he arrives there, its records stay as they are
  void pay() { due_ = 0; }
  int due() const { return due_ > 0 ? due_ : 0; }  // seconds, also beyond those that count

private:
  static constexpr int onTheWay = -1;
  int due_ = onTheWay;
};

// A machine of the sawmill with its cats. It takes a piece from its input, works on it as long as its speed level says,
// pays the income and puts the product into its output, or holds it there until there is room.
//
//   Debarker Debarker_1 pos="-7 -6" FacilityIdx=101 inputStorage=Input outputStorage=Output
//
// What the player sees of the work are the clips of its cats: Start, Run, Move, End, Wait and Idle. "Run" is played as
// fast as the work goes.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"
#include "production/InGameWood.hpp"
#include "production/WoodRows.hpp"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class FacilityData;
class InGameTreeStorage;

class InGameFacilityBase : public engine::Component {
public:
  enum class State { Idle, WorkingBefore, Working, WorkingWait, End };
  enum class OpenStatus { Open, Plant, Close };  // built; its site can be built on; neither

  // --- set by the stage's file ---
  int FacilityIdx = 0;  // Config::FacilityType
  engine::Maybe<InGameTreeStorage> inputStorage, outputStorage;
  int inputTreeGrade = 0, outputTreeGrade = 0;                      // Config::TreeGrade
  std::vector<engine::Ref<engine::Animator>> MachineComponentList;  // the machine after each promotion
  engine::Ref<engine::Animator> charAni;                            // its cats, and the wood on its belts
  engine::Maybe<InGameWood> inputWood, outputWood;
  engine::Ref<engine::Object> FloorObj;
  engine::Ref<engine::Object> OpenObj, Fx_Upgrade;  // effects: of a new machine, of a better one

  void Init();  // after the stage has been set up, and when the machine has been built
  bool IsOpen() const { return OpenState == OpenStatus::Open; }
  bool IsWork() const { return state == State::WorkingBefore || state == State::Working; }
  State GetState() const { return state; }
  engine::Property<bool> IsFull;          // it has waited for room for a while
  void SetOpenStatus(OpenStatus status);  // looks only
  void OpenFacilityEffect();

  void OnClickFacility();                                   // a tap on it
  static inline engine::Hook<InGameFacilityBase&> Clicked;  // the page about it opens
  void FocusFacility(bool hasPanel = true);                 // the view goes there, and near when a panel opens

  // --- with everything that counts now ---
  BigInteger income(int treeIdx) const;        // of one piece that it makes
  BigInteger incomeOfMinute() const;           // at work without a pause, on the simplest trees
  float secondsOfRound(int speedLevel) const;  // from one piece that it takes to the next

  void fields(engine::Fields& f) override;
  void loaded() override;
  void created() override;
  void started() override { Init(); }
  void enabled() override;
  void update(float seconds) override;

protected:
  // What the kinds of machines do differently.
  virtual void begin() { deltaTime = 0; }  // a new piece has come in
  virtual std::string workClip() const { return "Run"; }
  virtual float workLength() const { return charAni->length("Run"); }  // of all clips for a piece, at speed 1
  virtual int productsOfRound() const { return 1; }
  virtual bool isWorkDone(float seconds);  // asked each frame while it works
  virtual void finishWork();
  virtual bool deliver();  // false: there is no room
  virtual void resume();   // there may be room again

  void ChangeState(State next);
  void StartCharAni(std::string_view name) { charAni->playNext(name); }
  void earn();
  bool pushProduct();
  void showManagerTalk();  // at the end of a piece

  std::optional<TreeInfoData> tData;  // the piece in the machine
  bool isProduct_ = false;            // it has been worked and paid, and waits for room

private:
  engine::Routine setUp();
  void follow();
  OpenStatus siteStatus() const;
  void SetFacilityAppearance();
  void showWork();
  float workingTime(int speedLevel) const;  // seconds for a piece, without help
  float speedAt(int speedLevel) const;      // how many times as fast as at first
  void OnChangedProductTime();              // the clips follow the speed
  void wake();                              // it looks for its next step in this frame or the next
  void goOn();
  void FxUpgradeOn();
  void flash(engine::Object& effect);

  State state = State::Idle;
  OpenStatus OpenState = OpenStatus::Close;
  bool isReady_ = false;  // works only from here on
  engine::Ref<::FacilityData> FacilityData;
  engine::Subscriptions disposable, opened_;
  engine::Hook<>::Token firstLog_ = 0;
  engine::RoutineId setUp_ = 0;
  int facilitygrade = -1;   // which look is shown
  float deltaTime = 0;      // seconds of work on this piece
  float idleDeltaTime = 0;  // seconds without work
  float waited_ = 0;        // for room
};

/*
 * Runs one machine, which takes a piece from inputStorage, works on it, earns its income and puts
 * the product into outputStorage. update() moves from state to state as the worker's clips play
 * through, and ChangeState() sets the clip, the speed and the wood shown for each. tData is the
 * piece in hand, and isProduct_ says that its work is done and paid, so a machine with no room for
 * its product can wait and deliver later. Work begins only after Init(), whose routine setUp()
 * finds the machine's record and sets isReady_. The storages' callbacks merely advance a timer,
 * and update() does the rest.
 */
#include "production/InGameFacilityBase.hpp"

#include "economy/Income.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "framework/Define.hpp"
#include "framework/Random.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/Earnings.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameTreeStorage.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/effects/ManagerTalkEffect.hpp"
#include "stage/EffectSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialSystem.hpp"

using engine::Object;

static engine::Known<InGameFacilityBase> known{"InGameFacilityBase"};

static constexpr float isFullAfter = 3, worksAfter = 1, looksForWoodEvery = 1, effectTime = 1;

void InGameFacilityBase::fields(engine::Fields& f) {
  f.add<&InGameFacilityBase::FacilityIdx, &InGameFacilityBase::inputStorage, &InGameFacilityBase::outputStorage,
        &InGameFacilityBase::inputTreeGrade, &InGameFacilityBase::outputTreeGrade,
        &InGameFacilityBase::MachineComponentList, &InGameFacilityBase::charAni, &InGameFacilityBase::inputWood,
        &InGameFacilityBase::outputWood, &InGameFacilityBase::FloorObj, &InGameFacilityBase::OpenObj,
        &InGameFacilityBase::Fx_Upgrade, &InGameFacilityBase::OnClickFacility>(this);
}

// --- beginning ---

// A stage's file may serve an event too, where the same machines have other numbers.
void InGameFacilityBase::loaded() { FacilityIdx += FacilitySystem::SeasonalFacilityIdx(); }

void InGameFacilityBase::created() {
  // Either end can free a resting machine: new wood at the input, or new room at the output for a
  // product that is stuck.
  inputStorage->OnCharged.add({this, &InGameFacilityBase::wake});
  outputStorage->OnDeleteStack.add({this, &InGameFacilityBase::wake});
  // A record that is added while the stage runs opens its machine. Each machine hears of every new
  // record, hence the comparison.
  currentStage().FacilityDataDic.onAdd(opened_, [this](int facility, ::FacilityData&) {
    if (facility != FacilityIdx) return;
    Init();
    OpenFacilityEffect();
  });
  IsFull.onChange(opened_, [](bool) { GameRoot::UserData().CurMode->Money.tell(); });  // the next may cost nothing
  if (FacilityIdx == Config::FacilityType::Debarker_1 &&
      !GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_3))
    firstLog_ = inputStorage->OnCharged.add({this, [this] {
                                               // The listener takes itself off at the first log, so
                                               // that later logs do not start the tutorial again.
                                               // It reads firstLog_ through this, because the value
                                               // is known only after add() has returned.
                                               inputStorage->OnCharged.remove(firstLog_);
                                               GameRoot::TutorialSystem().StartTutorial(TutorialSystem::Tuto_3, false);
                                             }});
}

void InGameFacilityBase::Init() {
  // An earlier setUp() may still be waiting, for instance when the machine is opened within its
  // first second. Two of them would both set the state.
  engine::World::current().routines.stop(setUp_);
  setUp_ = startKept(setUp());
}

engine::Routine InGameFacilityBase::setUp() {
  co_await engine::endOfFrame();
  co_await engine::endOfFrame();
  follow();
  co_await engine::seconds(worksAfter);
  isReady_ = true;
  ChangeState(State::Idle);
  // This must come after ChangeState(), which sets idleDeltaTime to 0. The next update() then
  // looks for wood at once instead of a second later.
  wake();
}

void InGameFacilityBase::follow() {
  // Drops what was bound to the earlier record before the new one is followed, so that a change is
  // not answered twice.
  disposable.clear();
  FacilityData = currentStage().FacilityDataDic.find(FacilityIdx);
  OpenState = FacilityData ? OpenStatus::Open : siteStatus();
  if (auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(FacilityIdx)) {
    // A machine that has a record stands in any stage; one without appears only from its
    // require_stage on.
    bool stands = FacilityData || currentStage().StageIdx >= machine->require_stage;
    object.setActive(stands);
    outputStorage->object.setActive(stands);
  }
  SetFacilityAppearance();
  if (!FacilityData) return;
  FacilityData->Level.onChange(disposable, [this](int) { FxUpgradeOn(); });
  FacilityData->SpeedLevel.onChange(disposable, [this](int) {
    OnChangedProductTime();
    FxUpgradeOn();
    // Kept because SetFacilityAppearance() overwrites facilitygrade. The opening effect plays
    // again only when the new speed level brings another grade.
    int grade = facilitygrade;
    SetFacilityAppearance();
    if (grade != facilitygrade) OpenFacilityEffect();
  });
  GameRoot::AdsAbilitySystem().followSpeed(disposable, [this](int) { OnChangedProductTime(); });
}

InGameFacilityBase::OpenStatus InGameFacilityBase::siteStatus() const {
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(FacilityIdx);
  // Without a required level there is no building site to show. Otherwise the site appears once
  // the other machine exists and has its level, and the stage is far enough.
  if (!machine || machine->require_machine_upgrade_level <= 0) return OpenStatus::Close;
  auto* required = currentStage().FacilityDataDic.find(machine->require_machine_index);
  bool canBuild = required && currentStage().StageIdx >= machine->require_stage &&
                  required->Level >= machine->require_machine_upgrade_level;
  return canBuild ? OpenStatus::Plant : OpenStatus::Close;
}

void InGameFacilityBase::enabled() {
  if (isReady_) ChangeState(state);  // the clips began anew when it was hidden
}

// --- work ---

void InGameFacilityBase::update(float seconds) {
  if (!isReady_ || !IsOpen()) return;
  switch (state) {
    case State::WorkingBefore:
      if (charAni->isPlayedThrough("Start")) ChangeState(State::Working);
      break;
    case State::Working:
      if (isWorkDone(seconds)) finishWork();
      break;
    case State::End:
      if (charAni->isPlayedThrough("Move")) {
        // tData is empty here when enabled() began the Move clip anew after the delivery.
        // Delivering again would read a piece that is gone.
        if (!tData || deliver())
          StartCharAni("End");
        else
          ChangeState(State::WorkingWait);
      } else if (charAni->isPlayedThrough("End")) {
        goOn();
        // goOn() may have begun the next piece and changed the state already. Only when it found
        // nothing does the machine come to rest.
        if (state == State::End) ChangeState(State::Idle);
      }
      break;
    case State::Idle:
    case State::WorkingWait:
      // waited_ runs on through failed tries, while idleDeltaTime starts again with each one: a
      // waiting machine tries every second and counts as full after three.
      if (state == State::WorkingWait && (waited_ += seconds) >= isFullAfter) IsFull = true;
      if ((idleDeltaTime += seconds) < looksForWoodEvery) break;
      idleDeltaTime = 0;
      goOn();
  }
}

// Not at once: the code that moves a piece must be done with it before a machine moves the next one.
void InGameFacilityBase::wake() { idleDeltaTime = looksForWoodEvery; }

// The next step of a machine that stands still: first it finishes what it holds.
void InGameFacilityBase::goOn() {
  if (isProduct_) return resume();
  auto piece = inputStorage->PopTree(inputTreeGrade);
  if (!piece) return;
  // Set before ChangeState(), which makes inputWood and outputWood look like the piece in tData.
  tData = piece;
  begin();
  ChangeState(State::WorkingBefore);
  if (inputWood) moveWood(piece->lay, inputWood->object);
}

void InGameFacilityBase::resume() {
  // A failed try leaves the state alone, so the waiting time goes on counting.
  if (!deliver()) return;
  ChangeState(State::End);
  // Replaces the Move clip that ChangeState() has just started, since the product has already
  // gone.
  StartCharAni("End");
}

// A better speed level counts for this piece, too: then the clip hurries, so that the wood arrives in time.
bool InGameFacilityBase::isWorkDone(float seconds) {
  deltaTime += seconds;
  // With 6 s at level 1 and a speed of 2, the work takes 3 s, so 2 s are left after the first. A
  // clip with 3 s still to play then gets a speed of at least 1.5. The return below also keeps the
  // division from meeting a zero.
  float left = workingTime(1) / speedAt(FacilityData->SpeedLevel) - deltaTime;
  if (left <= 0 || charAni->isPlayedThrough("Run")) return true;
  float clipLeft = workLength() * (1 - charAni->normalizedTime());
  if (charAni->state() == "Run") charAni->speed = std::max(charAni->speed, clipLeft / left);
  return false;
}

void InGameFacilityBase::finishWork() {
  // The income is earned here, once for each piece, and not on delivery. A product that has to
  // wait is therefore not paid again.
  isProduct_ = true;
  earn();
  ChangeState(State::End);
}

bool InGameFacilityBase::deliver() {
  // On failure tData and isProduct_ stay as they are, so the same product can be offered again.
  if (!pushProduct()) return false;
  tData.reset();
  isProduct_ = false;
  showManagerTalk();
  return true;
}

bool InGameFacilityBase::pushProduct() {
  if (!outputStorage->IsPushable(tData->treeIdx, outputTreeGrade)) return false;
  auto lies = outputStorage->PushTree(tData->treeIdx, outputTreeGrade, Config::machineLine(FacilityIdx));
  if (lies && outputWood) moveWood(outputWood->object, *lies);
  // Only a place that PushTree() has really given counts as delivered, whatever IsPushable() said
  // before.
  return bool(lies);
}

// --- money ---

BigInteger InGameFacilityBase::income(int treeIdx) const { return FacilitySystem::IncomeOfPiece(FacilityIdx, treeIdx); }
BigInteger InGameFacilityBase::incomeOfMinute() const {
  constexpr int simplestTree = 1;
  // Looked up directly, because FacilityData is set only some frames after Init(). A machine that
  // is not built earns 0.
  auto* built = currentStage().FacilityDataDic.find(FacilityIdx);
  if (!built) return 0;
  return ProjectUtility::incomePerMinute(income(simplestTree) * productsOfRound(), secondsOfRound(built->SpeedLevel));
}
void InGameFacilityBase::earn() { earnMoney(income(tData->treeIdx), object.place.worldPosition()); }

// --- speed ---

float InGameFacilityBase::workingTime(int speedLevel) const {
  auto* level = MachineInfoExtention::GetProgressUpgradeData(FacilityIdx, speedLevel);
  return level ? level->Progressing : 1;
}
float InGameFacilityBase::speedAt(int speedLevel) const {
  int skins = ProjectUtility::GetHasWorkerSkinStat(Config::SkinStatType::OptimizeTime, FacilityIdx);
  int ad = GameRoot::AdsAbilitySystem().speed();
  // With 6 s at level 1, 3 s at this level, skins of 20 and an ad factor of 2, the speed is 2 *
  // 240 / 100 = 4.8.
  return workingTime(1) / workingTime(speedLevel) * float((100 + skins) * ad) / 100;
}
float InGameFacilityBase::secondsOfRound(int speedLevel) const {
  float clips = charAni->length("Start") + charAni->length("Move") + charAni->length("End");
  // The short clips hurry along with the work, so the speed divides the whole round: 2 s of clips
  // and 6 s of work at speed 4 make 2 s.
  return (clips + workingTime(1)) / speedAt(speedLevel);
}

void InGameFacilityBase::OnChangedProductTime() {
  bool rests = state == State::Idle || state == State::WorkingWait;
  float speed = rests || !FacilityData ? 1 : speedAt(FacilityData->SpeedLevel);
  charAni->speed = MachineComponentList[size_t(facilitygrade)]->speed = speed;
  // Stretches the clip over the work: 4 s of clip for 8 s of work play at half speed, times the
  // machine's own speed.
  if (state == State::Working) charAni->speed *= workLength() / workingTime(1);
}

// --- looks ---

void InGameFacilityBase::ChangeState(State next) {
  state = next;
  idleDeltaTime = waited_ = 0;
  // Any change of state takes the mark away, so only an unbroken wait can make a machine full.
  IsFull = false;
  if (FacilityData) FacilityData->IsWait = next == State::WorkingWait;
  // The index is the state's number, so the order here must follow that of State.
  const std::string clips[] = {"Idle", "Start", workClip(), "Wait", "Move"};  // by state
  if (tData && inputWood) inputWood->Set(tData->treeIdx, inputTreeGrade);
  if (tData && outputWood) outputWood->Set(tData->treeIdx, outputTreeGrade);
  StartCharAni(clips[int(next)]);
  showWork();
}

void InGameFacilityBase::showWork() {
  bool runs = state != State::Idle && state != State::WorkingWait;
  MachineComponentList[size_t(facilitygrade)]->play(runs ? "Run" : "Idle");
  OnChangedProductTime();
}

void InGameFacilityBase::SetFacilityAppearance() {
  int grade = MachineInfoExtention::FindGrade(FacilityIdx, FacilityData ? int(FacilityData->SpeedLevel) : 1);
  // Grades beyond the last look keep that look: with three looks, grade 5 shows number 2.
  grade = std::min(grade, int(MachineComponentList.size()) - 1);
  bool isNew = facilitygrade != grade;
  facilitygrade = grade;
  SetOpenStatus(OpenState);
  if (isNew && isReady_) showWork();
}

void InGameFacilityBase::SetOpenStatus(OpenStatus status) {
  // Plant shows the bare floor alone, Open the floor with machine and worker, and Close none of
  // them.
  bool isOpen = status == OpenStatus::Open;
  for (int look = 0; look < int(MachineComponentList.size()); ++look)
    MachineComponentList[size_t(look)]->object.setActive(isOpen && look == facilitygrade);
  charAni->object.setActive(isOpen);
  FloorObj->setActive(status != OpenStatus::Close);
}

void InGameFacilityBase::flash(Object& effect) {
  // Switching it off first makes an effect that is still showing begin anew.
  effect.setActive(false);
  effect.setActive(true);
  // The effect may be gone when the time is up, so the reference is tested before use.
  after(effectTime, [flashed = engine::Ref<Object>(&effect)] {
    if (flashed) flashed->setActive(false);
  });
}
void InGameFacilityBase::OpenFacilityEffect() {
  flash(*OpenObj);
  if (auto* sounds = SoundPlayer::Instance()) sounds->PlaySound("effect_success");
}
void InGameFacilityBase::FxUpgradeOn() {
  // An effect that still runs is left alone, so several levels in quick succession do not restart
  // it.
  if (!Fx_Upgrade->activeSelf()) flash(*Fx_Upgrade);
}

// Now and then a cat says that the next promotion needs a better manager.
void InGameFacilityBase::showManagerTalk() {
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(FacilityIdx);
  if (!machine || !MachineInfoExtention::IsPromote(FacilityData->SpeedLevel, FacilityIdx)) return;
  auto* manager = ManagerCardSystem::FindManagerCardData(machine->machine_manger_index);
  int needed = GameRoot::ManagerCardSystem().ManagerLvCondition(FacilityIdx, FacilityData->SpeedLevel);
  // Having no manager counts as level 0.
  if ((manager ? manager->Level() : 0) >= needed) return;

  if (Random::ofLooks(100) >= DefineExtention::whole("worker_bubble_percent")) return;
  Object* cat = charAni->object.find("Character_Cat_Worker_2");
  if (!cat) return;
  float time = DefineExtention::value("worker_bubble_time");
  GameRoot::EffectSystem().MultiPlay<ManagerTalkEffect>(
      cat->place.worldPosition(), {this, [time](ManagerTalkEffect& bubble) { bubble.SetAutoRemove(true, time); }}, cat);
}

// --- the player ---

void InGameFacilityBase::OnClickFacility() {
  FocusFacility();
  Clicked.run(*this);
}

void InGameFacilityBase::FocusFacility(bool hasPanel) {
  static constexpr engine::Vec2 aboveThePanel{0, -2};
  static constexpr float viewSize = 7;
  auto* camera = GameRoot::InGameSystem().camera();
  if (!camera) return;
  engine::Vec2 place = object.place.worldPosition();
  // The camera aims 2 units below the machine, which thus stands higher on the screen, clear of
  // the panel.
  if (hasPanel)
    camera->FocusPosition(place + aboveThePanel, viewSize);
  else
    camera->FocusPosition(place, camera->ownSize());
}

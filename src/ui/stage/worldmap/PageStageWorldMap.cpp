/*
 * Runs the world map page in two modes. In the ordinary one the player taps spots, pages back
 * through chapters and returns to the game. In clear mode taps are ignored while a routine drives
 * the truck to the next sawmill, fades to white and changes the stage. Chapters load in the
 * background, so CurChapter can be null for a while after the page opens, and the routine waits
 * for it before it does anything else.
 */
#include "ui/stage/worldmap/PageStageWorldMap.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Ease.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/World.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

#include <fmt/core.h>

static KnownScreen<PageStageWorldMap> known{"PageStageWorldMap"};
static KnownScreen<PageWhite> white{"PageWhite"};

void PageStageWorldMap::fields(engine::Fields& f) {
  using Page = PageStageWorldMap;
  UIBase::fields(f);
  f.add<&Page::Map, &Page::EnterUI, &Page::FadeWhite, &Page::Scroll, &Page::EnterBtn, &Page::BackGroundBtn,
        &Page::PrevBtn>(this);
}
void PageStageWorldMap::loaded() {
  UIBase::loaded();
  BackGroundBtn->onClick.add({this, &PageStageWorldMap::OnClickEmpty});
  EnterBtn->onClick.add({this, &PageStageWorldMap::Hide});
  PrevBtn->onClick.add({this, &PageStageWorldMap::OnClickPrevChapter});
  // The bubble was placed at a spot's position on the screen and would be left behind by a scroll.
  Scroll->onScroll.add({this, [this](engine::Vec2) { EnterUI->setActive(false); }});
}

void PageStageWorldMap::OnShowBefore() {
  UIBase::OnShowBefore();
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlayBGM("bgm_world");
  OnClickEmpty();
  PrevBtn->object.setActive(false);
  if (CurChapter) CurChapter->object.destroy();
  // Null tells the rest of the page that no chapter is there yet; the drive waits on exactly this.
  CurChapter = nullptr;
  // Opens the chapter of the sawmill reached, and scrolls to its spot once it has loaded.
  LoadChapterItem(ItemStageChapter::of(mainStage().StageIdx), {this, &PageStageWorldMap::SetFocus});
}
void PageStageWorldMap::Hide() {
  UIBase::Hide();
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlayBGM("bgm");
}

void PageStageWorldMap::SetClearMode(bool value) {
  // The mode is stored as well as applied, because a chapter that arrives later reads it to hide
  // the same things.
  isClear = DontCloseInteraction = value;
  if (closeBtn) closeBtn->object.setActive(!value);
  if (value) PrevBtn->object.setActive(false);
  if (CurChapter) CurChapter->SetActiveHideObj(!value);
}

// --- parts of the map ---

void PageStageWorldMap::LoadChapterItem(int chapter, engine::Callback<> loadComp) {
  auto arrived = [this, alive = engine::AnyRef(this), chapter, loadComp](engine::Object* loaded) {
    // The page may be gone by the time the load ends, so its reference is checked before any
    // member is used.
    if (!alive || !loaded) return;
    // The old chapter stays on screen until its successor is here.
    if (CurChapter) CurChapter->object.destroy();
    CurChapter = loaded->get<ItemStageChapter>();
    CurChapter->Init(chapter, {this, &PageStageWorldMap::OnClickStageSpot});
    CurChapter->SetActiveHideObj(!isClear);
    loaded->setActive(true);
    PrevBtn->object.setActive(chapter > 1 && !isClear);
    // Comes last, since SetFocus needs CurChapter with its stages already numbered.
    loadComp();
  };
  // The chapter number is padded to two digits: chapter 3 loads UI/Item/WorldChapter_03.
  engine::instantiateLater(fmt::format("UI/Item/WorldChapter_{:02}", chapter), *Scroll->Content, arrived);
}

void PageStageWorldMap::SetFocus() {
  if (auto* spot = CurChapter->GetSpot(mainStage().StageIdx)) Scroll->scrollTo(spot->object);
}

void PageStageWorldMap::OnClickPrevChapter() {
  if (!CurChapter || CurChapter->Chapter <= 1) return;
  OnClickEmpty();
  LoadChapterItem(CurChapter->Chapter - 1);
}

// --- touches ---

void PageStageWorldMap::OnClickEmpty() {
  // Stages start at 1, so -1 matches no spot.
  targetStage = -1;
  EnterUI->setActive(false);
}

void PageStageWorldMap::OnClickStageSpot(int stage, engine::Object& pos) {
  if (isClear) return;
  // A second tap on the chosen spot takes the choice back. A tap on the sawmill being played
  // leaves the map, and any other moves the bubble there.
  if (stage == targetStage) return OnClickEmpty();
  if (stage == mainStage().StageIdx) return Hide();
  targetStage = stage;
  EnterUI->setActive(true);
  EnterUI->place.setWorldPosition(pos.place.worldPosition());
}

// --- the drive ---

// The map grows around the truck, which comes to the middle of the screen.
void PageStageWorldMap::showDrive(float zoom, float share) {
  // Needs a loaded chapter. Zoom runs from 0 to 1 and share is the part of the road covered.
  auto& car = *CurChapter->moveCarRect;
  Map->place.setScale(1 + zoom);
  // The offset of the last frame is removed first, so that the truck's position is measured on an
  // unmoved map.
  Map->place.setOffset({0, 0});
  car.place.setWorldPosition(CurChapter->carAt(share));
  auto& screen = engine::Screen::current();
  engine::Vec2 away = screen.pixels() / 2 - car.place.worldPosition();
  // The pull to the middle grows with the zoom, and the screen's scale turns pixels into the map's
  // units. A truck 200 pixels right of the middle, at zoom 0.5 and scale 2, moves the map by -50.
  Map->place.setOffset(away * (zoom / screen.scale()));
}

// First the zoom onto the standing truck, then the drive at full zoom, a short stop, the fade and
// the change of stage.
engine::Routine PageStageWorldMap::driveOn() {
  static constexpr float toZoom = 1, toStop = 0.2f, toWhite = 0.5f;
  // The part of a phase that has passed: one that began at 10 and lasts 2 is half done at 11. It
  // stops at 1, which ends the loops below.
  auto shareOf = [](double begin, float length) {
    return std::clamp(float(engine::World::current().time() - begin) / length, 0.f, 1.f);
  };
  auto& sounds = *SoundPlayer::Instance();
  co_await engine::until([this] { return bool(CurChapter); });
  // The road is chosen from the sawmill being left, so this must come before StageIdx is raised at
  // the end.
  CurChapter->SetMoveTrans(mainStage().StageIdx);
  CurChapter->moveCarRect->setActive(true);
  auto engineSound = sounds.PlayLoopSound("effect_ambulance");
  for (double begin = engine::World::current().time(); shareOf(begin, toZoom) < 1; co_await engine::nextFrame())
    showDrive(engine::eased(engine::Ease::OutCubic, shareOf(begin, toZoom)), 0);
  float seconds = CurChapter->moveDuration;
  for (double begin = engine::World::current().time(); shareOf(begin, seconds) < 1; co_await engine::nextFrame())
    showDrive(1, shareOf(begin, seconds));
  sounds.StopLoopSound(engineSound);
  co_await engine::seconds(toStop);
  FadeWhite->object.setActive(true);
  for (double begin = engine::World::current().time(); shareOf(begin, toWhite) < 1; co_await engine::nextFrame())
    FadeWhite->object.alpha = shareOf(begin, toWhite);
  sounds.PlayBGM("bgm");
  // Raised only now that the screen is white, and before the next stage is asked for.
  mainStage().SetStageIdx(mainStage().StageIdx + 1);
  GameRoot::InGameSystem().NextGameStage(false, true);
}
void PageStageWorldMap::StartClearEffect() { start(driveOn()); }

// Both checks come before the page opens, because the drive ends by moving the main game to
// StageIdx + 1, which needs a row in the table.
static engine::Command map{"worldmap", "clear", [](const engine::Words&) {
                             if (GameRoot::CurGameType != GameType::Main)
                               throw engine::CommandError("only from the main sawmill");
                             if (!Tables::GetTable<Quenfel::StageData>().GetData(mainStage().StageIdx + 1))
                               throw engine::CommandError("this is the last sawmill");
                             auto& ui = GameRoot::UISystem();
                             ui.OpenUI<PageStageWorldMap>({&ui, [](PageStageWorldMap& page) {
                                                             // Clear mode goes on before the drive starts, so no
                                                             // tap on a spot can get in between.
                                                             page.SetClearMode(true);
                                                             page.StartClearEffect();
                                                           }});
                           }};

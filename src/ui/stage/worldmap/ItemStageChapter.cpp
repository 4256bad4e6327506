/*
 * Shows one chapter of the world map and works out where the truck is on its road. Init numbers
 * the spots and passes them the click callback; each spot then decides by the main stage's
 * progress whether it is locked. For a drive, SetMoveTrans must pick the road points first, and
 * carAt then turns a share of the way into a position.
 */
#include "ui/stage/worldmap/ItemStageChapter.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "engine/Values.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"

#include <algorithm>

static engine::Known<ItemStageWorldSpot> spot{"ItemStageWorldSpot"};
static engine::Known<ItemStageChapter> chapter{"ItemStageChapter"};

// --- one sawmill ---

void ItemStageWorldSpot::fields(engine::Fields& f) {
  using Spot = ItemStageWorldSpot;
  f.add<&Spot::stageBtn, &Spot::Picture, &Spot::Name, &Spot::lockObject, &Spot::playingIcon, &Spot::EnterUITrans>(this);
}
void ItemStageWorldSpot::loaded() { stageBtn->onClick.add({this, &ItemStageWorldSpot::OnClickStage}); }

void ItemStageWorldSpot::SetStage(int stage) {
  Stage = stage;
  int reached = mainStage().StageIdx;
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stage);
  // A stage without a table row counts as locked, which is also why the row can be read below
  // whenever isLock is false.
  isLock = !row || stage > reached;
  Picture->setSprite(Config::GetStagemapImg(isLock ? "StageMap_Bg_Stage_Lock" : row->stage_icon_image));
  Name->setText(isLock ? "" : localized(row->name));
  lockObject->setActive(isLock);
  playingIcon->setActive(stage == reached);
}
void ItemStageWorldSpot::OnClickStage() {
  // A locked spot ignores the tap. Otherwise the callback gets the stage and the place for the
  // enter bubble.
  if (!isLock) OnClick(Stage, *EnterUITrans);
}

// --- seven of them ---

void ItemStageChapter::fields(engine::Fields& f) {
  using Part = ItemStageChapter;
  f.add<&Part::moveCarRect, &Part::clearHideObj, &Part::moveTransList, &Part::spotList, &Part::moveDuration>(this);
}

void ItemStageChapter::Init(int chapter, engine::Callback<int, engine::Object&> onClick) {
  Chapter = chapter;
  moveCarRect->setActive(false);
  for (int i = 0; i < int(spotList.size()); ++i) {
    // Stages count from 1 and run on through the chapters: the spots of chapter 2 get 8 to 14.
    spotList[size_t(i)]->SetStage((chapter - 1) * spotsEach + i + 1);
    spotList[size_t(i)]->OnClick = onClick;
  }
}
ItemStageWorldSpot* ItemStageChapter::GetSpot(int stage) const {
  auto found = std::ranges::find_if(spotList, [stage](auto& spot) { return spot->Stage == stage; });
  return found == spotList.end() ? nullptr : found->get();
}

// --- the drive ---

static int numberOf(const engine::Object& point) {
  // The number follows the first underscore, so P_3 gives 3. A name without one, or with something
  // unreadable after it, gives -1.
  int number = -1;
  size_t line = point.name.find('_');
  bool isNumber = line != std::string::npos && engine::read(std::string_view(point.name).substr(line + 1), number);
  return isNumber ? number : -1;
}

void ItemStageChapter::SetMoveTrans(int stage) {
  // The stage's place in its chapter picks two neighbouring point numbers: stage 3 and stage 10
  // both take points 3 and 4.
  int from = stage % spotsEach;
  curMoveTrans.clear();
  for (auto& point : moveTransList)
    if (numberOf(*point) == from || numberOf(*point) == from + 1) curMoveTrans.push_back(point);
  // The list may hold the points in any order, but carAt drives through them from first to last.
  std::ranges::sort(curMoveTrans, {}, [](auto& point) { return numberOf(*point); });
}

// Every part of the road takes as long as it is.
engine::Vec2 ItemStageChapter::carAt(float share) const {
  // Without a road the truck stays where it is.
  if (curMoveTrans.empty()) return moveCarRect->place.worldPosition();
  std::vector<engine::Vec2> points;
  // World positions are read on every call, because the map is scaled and moved during the drive.
  for (auto& point : curMoveTrans) points.push_back(point->place.worldPosition());
  float whole = 0;
  for (size_t i = 1; i < points.size(); ++i) whole += distance(points[i - 1], points[i]);
  // The distance still to go, used up part by part. On parts of 30 and 10, a share of 0.9 is 36:
  // the first part takes 30, and the truck stands 6/10 along the second.
  float left = whole * std::clamp(share, 0.f, 1.f);
  for (size_t i = 1; i < points.size(); ++i) {
    float length = distance(points[i - 1], points[i]);
    // Two points in the same place have no length and are passed over, which avoids a division by
    // zero.
    if (left <= length && length > 0) return points[i - 1] + (points[i] - points[i - 1]) * (left / length);
    left -= length;
  }
  // Reached with a single point, or when rounding leaves a little distance over.
  return points.back();
}

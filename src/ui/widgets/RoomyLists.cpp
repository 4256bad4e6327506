#include "ui/widgets/RoomyLists.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/LayoutPass.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"

#include <algorithm>

using engine::Axis;
using engine::LayoutPass;
using engine::Length;

static engine::Known<RoomyLists> known{"RoomyLists"};
static engine::Known<RoomyList> knownList{"RoomyList"};

static constexpr float sizes[] = {1.35f, 1.27f, 1.2f, 1.13f, 1.07f, 1.f};

void RoomyLists::fields(engine::Fields& f) {
  f.add<&RoomyLists::Foot, &RoomyLists::AboveFoot, &RoomyLists::hasFoot>(this);
}

void RoomyLists::loaded() {
  for (auto* view : object.below<engine::ScrollView>()) {
    if (!view->Content) continue;
    if (view->Content->place.height().kind == Length::Fit)
      lists_.emplace_back(view->object.get<RoomyList>() ? view->object.get<RoomyList>()
                                                        : &view->object.add<RoomyList>());
    else
      others_.emplace_back(view);
  }
}

// A list that is new knows its height only after the layout pass: till then the foot stays as it is, or it would blink.
void RoomyLists::lateUpdate(float) {
  auto isNew = [](auto& list) { return list && list->object.active() && !list->isLaidOut(); };
  if (std::ranges::any_of(lists_, isNew)) return;
  constexpr float catHeight = 0.6f;  // a share of the foot's; else its cat is behind the cards
  float needed = Foot->place.size().y * catHeight;
  bool isCovered = !hasFoot || std::any_of(lists_.begin(), lists_.end(), [needed](auto& list) {
    return list && list->object.active() && list->spare() < needed;
  });
  isCovered =
      isCovered || std::any_of(others_.begin(), others_.end(), [needed](auto& view) {
        return view && view->object.active() && view->object.place.size().y - view->Content->place.size().y < needed;
      });
  auto heightAt = [](const engine::Object& thing, float share) {
    return thing.place.toWorld(thing.place.box().at({0, share})).y;
  };
  isCovered = isCovered || (AboveFoot && AboveFoot->active() && heightAt(*AboveFoot, 0) < heightAt(*Foot, catHeight));
  Foot->setActive(!isCovered);
}

void RoomyList::fields(engine::Fields& f) { f.add<&RoomyList::usual>(this); }
void RoomyList::loaded() { view_ = object.get<engine::ScrollView>(); }

// Widths come first, when nobody knows yet how high the list will be.
void RoomyList::arrange(Axis axis) {
  if (axis == Axis::X)
    LayoutPass::put(*view_->Content, axis, 0, object.place.size().x / factor_);
  else if (room_ != object.place.size().y || used_ != view_->Content->place.size().y || overflows())
    settle();
}

void RoomyList::grow(float factor) {
  factor_ = factor;
  auto& content = *view_->Content;
  content.place.setScale(factor);
  LayoutPass::put(content, Axis::X, 0, object.place.size().x / factor);
  LayoutPass::run(content);
}

float RoomyList::spare() const { return object.place.size().y - view_->Content->place.size().y * factor_; }

static bool isTooLong(const engine::Row* row) {
  engine::Box room = row->object.place.box();
  return std::ranges::any_of(row->object.children(), [&room](auto& part) {
    float left = part->place.localPosition().x + part->place.box().from.x, right = left + part->place.size().x;
    return part->activeSelf() && !part->place.outOfLayout && (left < room.from.x - 1 || right > room.to().x + 1);
  });
}

// A text or a row of pictures has become too long for its shorter line.
bool RoomyList::overflows() const {
  if (factor_ == 1 || usual > 0) return false;
  return std::ranges::any_of(view_->Content->below<engine::Text>(false), &engine::Text::overflows) ||
         std::ranges::any_of(view_->Content->below<engine::Row>(false), isTooLong);
}

std::vector<float> RoomyList::letters() const {
  std::vector<float> seen;
  for (auto* text : view_->Content->below<engine::Text>(false)) seen.push_back(text->writtenSize() * factor_);
  return seen;
}

// The largest size at which everything can be seen at once and every text grows at least half as much as the rest,
// though its lines have become shorter.
void RoomyList::settle() {
  grow(1);
  if (usual > 0) {
    auto fitting = std::ranges::find_if(sizes, [this](float f) { return usual * f <= object.place.size().y; });
    if (fitting != std::end(sizes)) grow(*fitting);
  } else if (fits()) {
    auto before = letters();
    auto isReadable = [&] {
      auto now = letters();
      auto hasGrown = [half = (1 + factor_) / 2](float a, float b) { return a >= b * half; };
      return std::equal(now.begin(), now.end(), before.begin(), hasGrown);
    };
    for (float factor : sizes) {
      grow(factor);
      if (factor == 1 || (fits() && isReadable() && !overflows())) break;
    }
  }
  room_ = object.place.size().y;
  used_ = view_->Content->place.size().y;
  view_->arrange(Axis::Y);
}

/*
 * Fills a bubble with one of a few worker lines, drawn anew at each Play.
 */
#include "stage/effects/ManagerTalkEffect.hpp"

#include "engine/Fields.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Random.hpp"

#include <fmt/format.h>

static engine::Known<ManagerTalkEffect> known{"ManagerTalkEffect"};

void ManagerTalkEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&ManagerTalkEffect::text>(this);
}

void ManagerTalkEffect::Play(engine::Vec2 worldPos, engine::Object* followTrans) {
  Effect::Play(worldPos, followTrans);
  // Keys count from 01: a draw of 2 gives str_worker_bubble_03.
  text->setText(localized(fmt::format("str_worker_bubble_{:02}", 1 + Random::ofLooks(5))));
}

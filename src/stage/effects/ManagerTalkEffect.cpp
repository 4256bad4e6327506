#include "stage/effects/ManagerTalkEffect.hpp"

#include "engine/Fields.hpp"
#include "framework/Localize.hpp"
#include "framework/Tables.hpp"

#include <random>

#include <fmt/format.h>

static engine::Known<ManagerTalkEffect> known{"ManagerTalkEffect"};

void ManagerTalkEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&ManagerTalkEffect::text>(this);
}

void ManagerTalkEffect::Play(engine::Vec2 worldPos, engine::Object* followTrans) {
  Effect::Play(worldPos, followTrans);
  static std::minstd_rand chance;  // of looks alone
  auto key = fmt::format("str_worker_bubble_{:02}", 1 + chance() % 5);
  text->setText(LocalizeExtention::GetString(Tables::GetTable<Localize>(), key));
}

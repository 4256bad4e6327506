/*
 * Lists growing and cutting times for three grades of trees, with the current bonuses counted in.
 * While the screen is open it follows the speed factor, and each new factor rewrites the lines
 * through showTimes(). That gathers the values of a grade's trees and shortens them to one number
 * or a range.
 */
#include "ui/stage/trees/TreeInfoComponent.hpp"

#include "economy/ManagerAbilities.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "ui/stage/StageTexts.hpp"

#include <algorithm>

static KnownScreen<TreeInfoComponent> known{"TreeInfoComponent"};

void TreeInfoComponent::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&TreeInfoComponent::TreeImg, &TreeInfoComponent::InfoDescText>(this);
}

int TreeInfoComponent::GetBuffGrowTime(int grow1, int grow2) {
  static constexpr int forester = 26;
  auto ability = ProjectUtility::GetLegendManagerAbilityValue(forester);
  // Without the ability the share is 0 and the plain sum remains.
  float share = ability ? ability->stat_2 * 0.01f : 0;
  // Each growing time is cut on its own and the fraction dropped. With a share of 25 percent, 10
  // and 15 lose 2 and 3, which leaves 20; cutting the sum of 25 at once would give 19.
  return grow1 + grow2 - int(share * float(grow1)) - int(share * float(grow2));
}

void TreeInfoComponent::OnShowBefore() {
  UIBase::OnShowBefore();
  GameRoot::AdsAbilitySystem().followSpeed(disposables_, [this](int factor) { showTimes(factor); });
}
void TreeInfoComponent::OnHideAfter() {
  UIBase::OnHideAfter();
  disposables_.clear();
}

// "9", or "16 to 18" where a grade's trees differ.
static std::string range(const std::vector<float>& values) {
  // Needs at least one value, since minmax has no result for an empty list.
  auto [least, most] = std::ranges::minmax(values);
  return least == most ? formatText("{0}", least) : localized("str_range", least, most);
}

void TreeInfoComponent::showTimes(int buffWorkingValue) {
  static constexpr int basic = -1;
  static constexpr struct {
    int grade;
    const char* text;
  } lines[] = {{basic, "str_tree_information_desc_01"},
               {1, "str_tree_information_desc_02"},
               {2, "str_tree_information_desc_03"}};
  int level = currentStage().StageUnitData.Worker.level;
  auto* lumberjack = Tables::GetTable<BarkmoorUpgrade>().GetData(level);
  // InfoDescText and TreeImg run parallel to the three lines above, so neither the order nor the
  // count may differ. Without a row for the worker's level the texts stay as they are.
  for (size_t i = 0; lumberjack && i < InfoDescText.size(); ++i) {
    auto [grade, text] = lines[i];
    std::vector<float> more, grow, cut;
    for (auto& tree : Tables::GetTable<TreeTimeColor>().DataList()) {
      if (tree.theme_idx != 0 || tree.grade != grade) continue;
      // The first tree found lends its picture to the whole grade.
      if (more.empty()) TreeImg[i]->setSprite(Config::GetDynamicImg(tree.tree_image));
      // Productivity is in thousandths and the factor divides the time: 1500 with factor 2 and a
      // cut time of 4 gives 1.5 / 2 * 4 = 3 seconds.
      float seconds = float(lumberjack->productivity) / 1000 / float(buffWorkingValue) * float(tree.cut_time);
      // Shown as the gain over a base of 100, so 150 reads 50.
      more.push_back(float(tree.tree_base_value - 100));
      grow.push_back(float(GetBuffGrowTime(tree.type1_growtime, tree.type2_growtime)));
      cut.push_back(tenths(seconds));
    }
    // The basic line leaves out the gain, so its text takes two values where the others take
    // three.
    InfoDescText[i]->setText(grade == basic ? localized(text, range(grow), range(cut))
                                            : localized(text, range(more), range(grow), range(cut)));
  }
}

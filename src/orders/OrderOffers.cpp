// The offers that the player chooses from, and what buyers pay. They are made from the wood in the save rooms.
#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "framework/Config.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderClock.hpp"
#include "orders/OrderSystem.hpp"
#include "platform/PluginSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/TreeSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>
#include <cmath>
#include <numeric>

// --- what a buyer wants ---

struct OrderSystem::Wish {
  int grade;
  int pieces;
  const Quenfel::OrderData* row;  // null: the stock is in none of the bands
};

// Pieces of all save rooms by grade, including those that accepted orders still need.
std::map<int, int> OrderSystem::GetTotalWoodDict() const {
  std::map<int, int> pieces;
  for (auto& wood : TotalWoodsInfo) pieces[wood.Grade] += wood.Cnt;
  return pieces;
}

// Only beams and planks can run out for good: once the last facility that uses them is built, none are left over.
bool OrderSystem::comesAgain(int grade) {
  bool isBeam = grade == Config::TreeGrade::Sawmill, isPlank = grade == Config::TreeGrade::Cut;
  int lastUser = isBeam ? Config::FacilityType::Cutting_3 : Config::FacilityType::Sanding_3;
  // Grades other than beams and planks give true whatever is built. The facility number is shifted
  // by SeasonalFacilityIdx() so that it is looked up in the current sawmill.
  return (!isBeam && !isPlank) || !FacilitySystem::IsOpenFacility(lastUser + FacilitySystem::SeasonalFacilityIdx());
}

// What never comes again is kept for the orders that are accepted.
std::vector<OrderSystem::WoodInfo> OrderSystem::woodForBuyers() const {
  // Works on a copy, as the real stock must not shrink. The current order keeps back only what it
  // still has to fetch, a queued one its full count. With 10 beams stored, 4 still to fetch and 5
  // for a queued order, buyers see 1.
  auto woods = TotalWoodsInfo;
  for (auto& wood : woods) {
    if (comesAgain(wood.Grade)) continue;
    if (CurWorkOrder && CurWorkOrder->NeedTreeGrade == wood.Grade) wood.Cnt -= toFetch();
    for (auto* order : OrderQueue)
      if (order->NeedTreeGrade == wood.Grade) wood.Cnt -= order->NeedTreeCnt;
  }
  // The subtraction can go below zero, so such grades are dropped along with the empty ones. An
  // empty result means that there is nothing to offer.
  std::erase_if(woods, [](auto& wood) { return wood.Cnt < 1; });
  return woods;
}

// It goes first; else what there is most of.
static const OrderSystem::WoodInfo& mostWanted(const std::vector<OrderSystem::WoodInfo>& woods) {
  // The list must not be empty, since the result is a reference to one of its entries. It must
  // also outlive that reference, so callers keep it in a variable.
  auto last = std::ranges::find_if(woods, [](auto& wood) { return !OrderSystem::comesAgain(wood.Grade); });
  return last != woods.end() ? *last : *std::ranges::max_element(woods, {}, &OrderSystem::WoodInfo::Cnt);
}

// The stock as buyers see it.
namespace {
struct Stock {
  int grade, pieces;
  int percent;                    // pieces of what the rooms hold
  const Quenfel::OrderData* row;  // null: in none of the bands
};
}  // namespace

// Needs at least one wood in woodForBuyers(), because mostWanted() has to pick one.
static Stock stockOf(const OrderSystem& orders) {
  auto woods = orders.woodForBuyers();
  auto& wood = mostWanted(woods);
  int room = orders.storageMaxCapacity;
  // The part below a whole percent is cut off: 45 pieces of 120 give 37. The result is at least 1,
  // also when the capacity is 0.
  int percent = std::max(1, room > 0 ? int(float(wood.Cnt) / float(room) * 100) : 0);
  auto& rows = Tables::GetTable<Order>().DataList();
  // Both ends belong to a band, so if two bands share a number, the earlier row is taken.
  auto row = std::ranges::find_if(
      rows, [&](auto& r) { return r.need_wood_min_percent <= percent && percent <= r.storage_percent; });
  return {wood.Grade, wood.Cnt, percent, row == rows.end() ? nullptr : &*row};
}
// A small stock is wanted as a whole, of a larger one a share.
static bool isWantedWhole(const Stock& stock) { return !stock.row || stock.row->index == 1; }

// A wish depends on the stock and on chance, but it reserves nothing. Several wishes drawn in a
// row therefore see the same wood.
OrderSystem::Wish OrderSystem::drawWish() const {
  Stock stock = stockOf(*this);
  if (isWantedWhole(stock)) return {stock.grade, stock.pieces, stock.row};
  // The share lies between the lower end of the band and the present stock. With room for 200
  // pieces a share of 30 asks for 60. In a small room the result can be cut to 0, for example 4
  // percent of 20, and is then raised to 1.
  int share = Random::between(stock.row->need_wood_min_percent, stock.percent);
  int pieces = int(float(storageMaxCapacity) / 100 * float(share));
  return {stock.grade, std::max(1, pieces), stock.row};
}

// Compares the present offers with what new ones would ask for on average, without drawing
// anything, so the answer changes only with stock and offers.
bool OrderSystem::WouldAskForMore() const {
  if (NormalOrderState != OrderState::SelectWait || woodForBuyers().empty()) return false;
  Stock stock = stockOf(*this);
  // The middle between the band's lower end and the present percent: room for 200, 20 and 40
  // percent give 60 pieces.
  int usual = isWantedWhole(stock) ? stock.pieces
                                   : storageMaxCapacity * (stock.row->need_wood_min_percent + stock.percent) / 2 / 100;
  int asked = 0;
  for (auto& offer : ReadyNormalOrder) asked += offer.NeedTreeCnt;
  // True when new offers would ask for more than twice as much in total. With a usual wish of 30,
  // three offers that ask for 40 together give 90 > 80.
  return usual * int(ReadyNormalOrder.size()) > 2 * asked;
}

// --- what a buyer pays ---

BigInteger OrderSystem::priceOf(int pieces, float luck) const {
  int stage = currentStage().StageIdx;
  BigInteger sum;
  int lines = 0;
  // Averages the lines that have a value and leaves out the others: 10, 20 and 0 give 15, not 10.
  // If no line has a value, the price is 0, which also avoids dividing by zero.
  for (int line = 1; line <= 3; ++line) {
    BigInteger value = ProjectUtility::GetMachineOrderValue(line, stage);
    if (value > 0) ++lines;
    sum += value;
  }
  if (lines == 0) return 0;

  // A luck of 0 gives the lowest factor, 1 the highest.
  float factor = cash_estimated_value_min + (cash_estimated_value_max - cash_estimated_value_min) * luck;
  if (auto sales = ProjectUtility::GetSaleManagerAbilityValue(ManagerCardSystem::Gold_Manager_Midx))
    factor *= sales->OrderCash * 1000;
  // The factor is applied in thousandths to stay in whole numbers: an average of 15, 4 pieces and
  // a factor of 1.25 give 60 * 1250 / 1000 = 75.
  return sum / lines * pieces * int(factor * 1000) / 1000;
}
BigInteger OrderSystem::drawPrice(int pieces) const { return priceOf(pieces, Random::fraction()); }

// Runs a throwaway order through Create() so that the raises of a real offer are included. The
// luck of 0.5 puts it in the middle of the price range.
BigInteger OrderSystem::usualPrice(int grade, int pieces) const {
  OrderInfo sale(OrderType::Normal);
  sale.Create(grade, pieces, priceOf(pieces, 0.5f), 0, 0, 0, noAdsFactor());
  return sale.RewardValue;
}

BigInteger OrderSystem::EstimatedValue() const {
  int pieces = 0;
  for (auto& wood : TotalWoodsInfo) pieces += wood.Cnt;
  // The grade has no influence on the price, so 0 will do for the mixed stock.
  return usualPrice(0, pieces);
}

// True if one of the offers would now bring more than twice its money. Offers without money are
// left out, as any price at all is more than twice 0.
bool OrderSystem::WouldPayMore() const {
  if (NormalOrderState != OrderState::SelectWait) return false;
  return std::ranges::any_of(ReadyNormalOrder, [this](auto& offer) {
    return offer.RewardValue != BigInteger(0) &&
           usualPrice(offer.NeedTreeGrade, offer.NeedTreeCnt) > offer.RewardValue * 2;
  });
}

float OrderSystem::noAdsFactor() const { return GameRoot::ShopSystem().NoAds ? order_15x_no_ads : 1; }

// Nails or paint for the workshop.
void OrderSystem::drawMaterials(OrderInfo& offer, const Wish& wish) const {
  // The trees' bonus is counted in thousandths and cut to whole pieces: 2500 adds 2. It is added
  // even when there is no row and the base amount is 0.
  auto withTrees = [](int amount, int material) {
    using Buff = TreeSystem::TreePassiveBuffType;
    return amount + TreeSystem::GetPassiveBuffValue(Buff::OrderGetCurreny, false, material, false).toInt() / 1000;
  };
  int nails = 0, paint = 0;
  if (Random::between(1, 101) < order_workshop_material_percent)
    nails = withTrees(wish.row ? wish.row->nail_value : 0, Config::CurrencyID::Nail);
  else
    paint = withTrees(wish.row ? wish.row->paint_value : 0, Config::CurrencyID::Paint);
  // No money and a multiplier of 1: the no-ads raise does not apply to materials.
  offer.Create(wish.grade, wish.pieces, 0, 0, nails, paint, 1);
}

// The slots are used for offer after offer, so a field that is not set here would keep the value
// of the one before.
void OrderSystem::OrderInfo::Create(int grade, int count, const BigInteger& money, float biz, int nail, int paint,
                                    float multiplier) {
  NeedTreeGrade = grade;
  // ShortenTo() divides by this count, so it must not be 0.
  NeedTreeCnt = std::max(1, count);
  RewardValue =
      ProjectUtility::withLegend(money * int(multiplier * 100) / 100, ManagerCardSystem::Legend_Order_Gold_Midx);
  RewardBizPoint = int(std::ceil(biz * multiplier));
  auto legend = ProjectUtility::GetLegendManagerAbilityValue(ManagerCardSystem::Legend_Nail_Paint_Midx);
  // The extra is rounded up, so even a small amount gains something: 10 percent of 7 is 0.7, which
  // makes 8.
  auto raised = [&](int amount) {
    return legend ? amount + int(std::ceil(legend->stat_2 * float(amount) * 0.01f)) : amount;
  };
  RewardNail = raised(nail);
  RewardPaint = raised(paint);
  ReceiveCnt = 0;
  Box = Active = GoodDeal = DoubleReward = refuse = false;
  SelectAvatarIdx = -1;
  Talk = 0;
}

// Keeps the price of a piece: 900 for 30 pieces becomes 300 for 10. The money has to be worked out
// first, while NeedTreeCnt still holds the old count.
void OrderSystem::OrderInfo::ShortenTo(int pieces) {
  RewardValue = RewardValue * pieces / NeedTreeCnt;
  NeedTreeCnt = pieces;
}

// --- the three offers ---

// The one that pays best for a piece; the first of equal ones.
void OrderSystem::markGoodDeal() {
  auto& currencies = Tables::GetTable<Currency>();
  auto weight = [&](int currency) {
    auto* row = currencies.GetData(currency);
    return BigInteger(row ? row->cost : 0);
  };
  // Money and points are weighed by their cost in the currency table and divided by the pieces.
  // Nails, paint and a card box count for nothing here.
  auto value = [&](const OrderSystem::OrderInfo& offer) {
    return (offer.RewardValue * weight(Config::CurrencyID::Money) +
            weight(Config::CurrencyID::Material) * offer.RewardBizPoint) /
           std::max(1, offer.NeedTreeCnt);
  };
  // Only sets the mark. Create() and the copy from the record clear it beforehand, so one offer
  // carries it.
  std::ranges::max_element(ReadyNormalOrder, {}, value)->GoodDeal = true;
}

void OrderSystem::CreateNormalOrder() {
  if (woodForBuyers().empty()) {
    currentStage().OrderData.OrderCoolTimeEnd = 0;  // the next wood brings them
    NormalOrderState = OrderState::None;
    return;
  }
  // At most one offer pays a card box and one materials. The order that a tutorial explains is paid in money.
  bool mayPayBox = orderTutoClear && GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_8);
  // The first offer that does not pay a box pays materials. If the first one draws the box, the
  // second gets the nails or paint.
  bool mayPayMaterials = isWorkshopOpen();
  auto sales = ProjectUtility::GetSaleManagerAbilityValue(ManagerCardSystem::BizPoint_Midx);
  for (auto& offer : ReadyNormalOrder) {
    Wish wish = drawWish();
    if (mayPayBox && Random::between(1, 101) <= order_box_percent) {
      offer.Create(wish.grade, wish.pieces, 0, 0, 0, 0, 1);
      offer.Box = true;
      mayPayBox = false;
    } else if (mayPayMaterials) {
      drawMaterials(offer, wish);
      mayPayMaterials = false;
    } else {
      float biz = wish.row ? float(wish.row->biz_value) * (sales ? sales->BizPoint : 1) : 0;
      offer.Create(wish.grade, wish.pieces, drawPrice(wish.pieces), biz, 0, 0, noAdsFactor());
    }
  }
  markGoodDeal();
  // Set once the first offers exist. From then on boxes depend on Tuto_8 alone, and resumeOrders()
  // trusts an accepted offer whose line was saved as None.
  orderTutoClear = true;
  // Set last, because a change of state saves the orders and they must be complete by then.
  NormalOrderState = OrderState::SelectWait;
}

void OrderSystem::replaceUsedUpOffers() {
  // An ad may run for one of them.
  if (NormalOrderState != OrderState::SelectWait || GameRoot::PluginSystem().ADProp.isPending()) return;
  auto woods = woodForBuyers();
  // Used up means that its wood never comes again and too little is left for buyers. Refused
  // offers are passed over. One used-up offer is enough to replace all three.
  auto isUsedUp = [&](const OrderInfo& offer) {
    auto isEnough = [&](auto& wood) { return wood.Grade == offer.NeedTreeGrade && wood.Cnt >= offer.NeedTreeCnt; };
    return !offer.refuse && !comesAgain(offer.NeedTreeGrade) && std::ranges::none_of(woods, isEnough);
  };
  if (std::ranges::none_of(ReadyNormalOrder, isUsedUp)) return;
  CreateNormalOrder();
  // The state is usually SelectWait before and after, so the new offers have to be announced
  // separately.
  NormalOrderState.tell();
}

void OrderSystem::CreateSubscribeOrder() {
  Wish wish = drawWish();
  // Pays nothing but money, as OrderComplete() hands out only RewardValue for a subscription.
  ReadySubscribeOrder.Create(wish.grade, wish.pieces, drawPrice(wish.pieces), 0, 0, 0, noAdsFactor());
  StartSubscribeOrder();
}

void OrderSystem::SelectNormalOrder(int i, int avatorIdx) {
  auto& offer = ReadyNormalOrder.at(size_t(i));
  // Set before accept(), whose change of state saves the order. Without the flag acceptedOffer()
  // could not find it again after a restart.
  offer.Active = true;
  offer.SelectAvatarIdx = avatorIdx;
  accept(offer);
}

bool OrderSystem::isOfferAccepted() const {
  OrderState now = NormalOrderState;
  return now == OrderState::Wait || now == OrderState::Working || now == OrderState::WorkingComplete;
}
// Falls back to the first slot when nothing is accepted. The reference is to a slot, whose content
// changes with the next offers.
OrderSystem::OrderInfo& OrderSystem::GetActiveNormalInfo() {
  auto* accepted = acceptedOffer();
  return accepted ? *accepted : ReadyNormalOrder[0];
}

bool OrderSystem::IsActiveOrderGrade() const {
  if (!CurWorkOrder) return true;
  int grade = CurWorkOrder->NeedTreeGrade;
  // Wood that comes again may be short for a while; wood that does not must be in the rooms in
  // full.
  return comesAgain(grade) || stored(grade) >= toFetch();
}

// Needs a current order. Pieces delivered and pieces under way have both left the rooms: 20
// wanted, 8 delivered and 5 under way leave 7.
int OrderSystem::toFetch() const {
  auto& order = *CurWorkOrder;
  auto& record = currentStage().OrderData;
  int onTheWay = order.Type == OrderType::Workspace
                     ? record.ToWorkshop
                     : int(record.PackagingStorageTreeList.size() + record.OnTheWay.size());
  return order.NeedTreeCnt - order.ReceiveCnt - onTheWay;
}
// Counts everything the order can still get in total: delivered, under way and stored. In the
// example above, with 3 stored, that is 13 + 3 = 16.
int OrderSystem::whatThereIs() const {
  return CurWorkOrder->NeedTreeCnt - toFetch() + stored(CurWorkOrder->NeedTreeGrade);
}

// Its own wood may have run out before the first piece was fetched: then the buyer takes what there is of another kind.
void OrderSystem::endUsedUpOrder() {
  if (NormalOrderState != OrderState::Working || IsActiveOrderGrade()) return;
  auto& order = *CurWorkOrder;
  int left = whatThereIs();
  // Zero means that nothing was delivered, is under way or is stored, so changing the grade cannot
  // mix two kinds. Without any other wood the order stays as it is, and a later tick tries again.
  if (left == 0) {
    auto others = woodForBuyers();
    if (others.empty()) return;
    auto& other = mostWanted(others);
    order.NeedTreeGrade = other.Grade;
    // The buyer takes no more than he first asked for, and ShortenTo() lowers the money to match.
    left = std::min(other.Cnt, order.NeedTreeCnt);
  }
  order.ShortenTo(left);
  // The line stays at Working although the order has changed, so this has to be announced.
  NormalOrderState.tell();
}

// --- until the next offers ---

void OrderSystem::ResetNormalOrder() {
  // The first customers of a sawmill do not let the player wait.
  bool isBeginner = GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::OrderClearCnt) < 2;
  // The finished order is already counted. The wait is skipped after the first one and applies
  // from the second on, unless there is a speed sale.
  startCoolDown(isBeginner || GameRoot::AdsAbilitySystem().IsSpeedSale());
}

void OrderSystem::startCoolDown(bool isSkipped) {
  auto& record = currentStage().OrderData;
  auto sales = ProjectUtility::GetSaleManagerAbilityValue(ManagerCardSystem::WaitTime_Midx);
  int wait = order_cooltime - (sales ? sales->OrderWaitTime : 0);
  // An end of 0 lies in the past, so the next countDown() finds the wait over.
  record.OrderCoolTimeEnd = isSkipped ? 0 : orderTimeIn(wait);
  record.SkipOrderCoolTimeEnd = !isSkipped && GameRoot::ShopSystem().NoAds ? orderTimeIn(order_cooltime_no_ads) : 0;
  // Without wood the line rests at None, but the end time stays. Wood that arrives early moves it
  // to WaitTime for the remaining seconds.
  NormalOrderState = TotalWoodsInfo.empty() ? OrderState::None : OrderState::WaitTime;
  // Ticks at once, so that the seconds shown are right and a skipped wait brings offers
  // immediately.
  UpdateOneSecond();
}

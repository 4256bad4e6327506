/*
 * Sets up balances, tries to pay with them and reads them back, for one price, a list of prices
 * and an Offer. A refusal must leave the balance as it was, so each failed payment is followed by
 * a look at what is left. Some balances lie in the user's data and some in the current mode.
 */
#include "economy/Price.hpp"
#include "framework/NewPlayer.hpp"

using Payment = NewPlayer;
using Id = Config::CurrencyID;

TEST_F(Payment, TakesExactlyThePriceFromTheRightPurse) {
  auto& user = GameRoot::UserData();
  const BigInteger much = *BigInteger::parse("123456789012345678901234567890");
  for (Id currency : {Id::Money, Id::Cash, Id::Material, Id::Nail, Id::Paint, Id::BuildCoin, Id::AdsTicket,
                      Id::LumberStar, Id::VillageCoin}) {
    SCOPED_TRACE(int(currency));
    const BigInteger owned = currency == Id::Money || currency == Id::VillageCoin ? much : BigInteger(20);
    // Rewards are added, so the difference is given to end at exactly `owned`, whatever was there.
    user.SetReward(Config::RewardType::Currency, currency, owned - user.amountOf(currency), true);
    EXPECT_FALSE(pay({currency, owned + 1}));
    EXPECT_FALSE(pay({currency, -1}));
    EXPECT_EQ(user.amountOf(currency), owned);
    EXPECT_TRUE(pay({currency, owned}));
    EXPECT_EQ(user.amountOf(currency), 0);
  }
}

TEST_F(Payment, TakesAllOrNothing) {
  auto& user = GameRoot::UserData();
  mode().Money = 10;
  user.Cash = 5;
  EXPECT_FALSE(pay({{Id::Money, 10}, {Id::Cash, 6}}));
  // Prices of one currency have to be summed before the check: 6 + 6 = 12 is more than 10.
  EXPECT_FALSE(pay({{Id::Money, 6}, {Id::Money, 6}})) << "each alone could be paid";
  EXPECT_EQ(mode().Money.get(), 10);
  EXPECT_TRUE(pay({{Id::Money, 10}, {Id::Cash, 5}}));
  EXPECT_EQ(mode().Money.get(), 0);
  EXPECT_EQ(user.Cash, 0);
}

TEST_F(Payment, AnOfferIsHandedOverOnlyForItsPrice) {
  int bought = 0;
  auto buy = [&](const char* obstacle) { return Offer{{Id::Money, 6}, obstacle, [&] { ++bought; }}.buy(); };
  mode().Money = 10;
  EXPECT_FALSE(buy("not yet"));
  EXPECT_FALSE((Offer{{Id::Money, 6}, "", {}}.buy())) << "there is nothing to hand over";
  EXPECT_EQ(mode().Money.get(), 10);
  EXPECT_TRUE(buy(""));
  // Only 10 - 6 = 4 is left, too little for another 6.
  EXPECT_FALSE(buy(""));
  EXPECT_EQ(bought, 1);
  EXPECT_EQ(mode().Money.get(), 4);
}

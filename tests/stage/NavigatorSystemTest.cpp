/*
 * Fills a NavigatorSystem without a game around it and checks which hint comes first: while an
 * arrow is left no upgrade is offered, and afterwards the dearest one is.
 */
#include "stage/NavigatorSystem.hpp"

#include <gtest/gtest.h>

namespace {

TEST(NavigatorSystem, ArrowsComeBeforeUpgrades) {
  NavigatorSystem hints;
  hints.AddHudNavi(1, 1, -1, 50);
  hints.AddHudNavi(1, 2, -1, 900);
  EXPECT_EQ(hints.GetFirstElement()->slot, 2) << "the most expensive one";

  hints.AddArrowNavi(1, -1, 7, {5, 5});
  hints.AddArrowNavi(1, 3, -1, {-1, 0});
  hints.AddArrowNavi(1, 3, -1, {9, 9});  // known already
  EXPECT_EQ(hints.GetFirstElement(), nullptr);
  EXPECT_EQ(hints.GetFirstArrowElement()->desk, 3) << "the nearest one";

  hints.RemoveArrowNavi(true, 3);
  // The remaining arrow has desk -1 itself, yet removing desk -1 must leave it.
  hints.RemoveArrowNavi(true, -1);
  EXPECT_EQ(hints.GetFirstArrowElement()->slot, 7);
  hints.RemoveArrowNavi(false, 7);
  EXPECT_EQ(hints.GetFirstElement()->slot, 2);
}

}  // namespace

// What a sawmill remembers of its three order lines between two runs. The order system keeps the live orders and copies
// them here.
#pragma once
#include "framework/BigInteger.hpp"
#include "production/WoodRows.hpp"

struct OrderData {
  struct OrderInfo {     // an order that was never filled holds -1 everywhere
    int orderType = -1;  // Spare
    int refuse = -1;
    int profileIdx = -1;  // picture of the buyer
    int treeGrade = -1;
    int treeCount = -1;
    BigInteger coin = -1;
    int biz = -1;
    int nail = -1;
    int paint = -1;
    int box = -1;                // 1: pays a card box
    int watchAD = -1;            // 1: an ad doubled the reward
    int deliveryTreeCount = -1;  // pieces delivered
    int active = -1;             // 1: accepted
  };

  int OrderSystemState = 0;
  int AutoOrderState = 0;
  int WorkspaceOrderState = 0;
  OrderInfo DeliveryOrderInfo1, DeliveryOrderInfo2, DeliveryOrderInfo3;  // the offers of the normal line
  OrderInfo AutoOrderInfo;                                               // the subscription's order
  OrderInfo WorkspaceOrderInfo;                                          // the workshop's order
  std::vector<TreeInfoData> PackagingStorageTreeList;                    // finished pieces that wait for a truck
  std::vector<TreeInfoData> OnTheWay;                                    // to them; saved as if they lay there already
  int ToWorkshop = 0;  // pieces aboard the workshop's forklift; saved as if they were delivered

  // In seconds of this run's clock; not saved.
  float OrderCoolTimeEnd = 0;
  float SkipOrderCoolTimeEnd = 0;
  float SubscribeOrderCoolTimeEnd = 0;
  float WorkspaceOrderCoolTimeEnd = 0;
};

// Special customers that the player has met, one for each event. Lasts for this run only.
#pragma once
#include <vector>

struct UniqueCustomerData {
  int reddotIdx = 0;  // Spare
  std::vector<bool> Customer;

  void InitData() { *this = {}; }
  // Events count from 1.
  void SetUniqueCustomer(int eventOrder, bool isGet) {
    if (eventOrder < 1) return;
    if (int(Customer.size()) < eventOrder) Customer.resize(size_t(eventOrder));
    Customer[size_t(eventOrder - 1)] = isGet;
  }
  bool IsUniqueCustomer(int eventOrder) const {
    return eventOrder >= 1 && eventOrder <= int(Customer.size()) && Customer[size_t(eventOrder - 1)];
  }
  bool IsReddot(int clearedEvents) const {  // Spare
    for (int order = 1; order <= clearedEvents; ++order)
      if (!IsUniqueCustomer(order)) return true;
    return false;
  }
};

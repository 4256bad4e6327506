// What analytics hear of spending, and what their events say about the place where it happened.
#pragma once
#include "framework/QfAnalyticsProp.hpp"

#include <string>
#include <vector>

namespace ProjectUtility {

void ConsumeAdlog(const std::string& adType, bool isTicket);  // a reward for an ad, or for a ticket instead
void ConsumeCashLog(int consumeCash, QfAnalyticsProp::LogCostCashType idx);
void UseTimeTravelLog(int idx, bool isPaid);
// Where the player is, for the end of an event.
QfParameter logMainStage();
QfParameter logSection();  // how far the event has got; -1 elsewhere
// What new players build first: of the first stages only, with the stage put before the values.
void FirstStepLog(const std::string& name, std::vector<QfParameter> parameters);

}  // namespace ProjectUtility

// Who listens to the events of QfAnalyticsProp. No real kit can be reached from here, so each writes its lines into
// events.txt, beside the save, and nothing leaves the machine:
//
//   {"kit":"analytics","event":"launch","parameters":{"stage":1}}
#pragma once
#include "framework/QfAnalyticsProp.hpp"

#include <fstream>
#include <optional>

// At 4 MB the file becomes events.old.txt, and a new one begins.
class EventFile {
public:
  explicit EventFile(const std::string& folder);
  // Without parameters the line has none.
  void write(const char* kit, const std::string& event, const std::optional<QfAnalyticsProp::Parameters>& parameters);

private:
  void open();
  std::string file_, oldFile_;
  std::ofstream lines_;
};

class IAnalytics {
public:
  virtual ~IAnalytics() = default;
  virtual void Event(const std::string& eventName, const QfAnalyticsProp::Parameters& parameters) = 0;
  virtual void InAppPurchaseEvent(const InAppPurchase& purchase) = 0;
};

// Takes numbers as numbers.
class QfAnalyticsKitProp : public IAnalytics {
public:
  explicit QfAnalyticsKitProp(EventFile* file) : file_(file) {}
  void Event(const std::string& eventName, const QfAnalyticsProp::Parameters& parameters) override;
  void InAppPurchaseEvent(const InAppPurchase&) override {}

private:
  EventFile* file_;  // null: nothing is written
};

// Tells where players come from. It takes texts only, and events have to wait until its server has answered once.
class QfAttributionProp : public IAnalytics {
public:
  explicit QfAttributionProp(EventFile* file) : file_(file) {}
  void Event(const std::string& eventName, const QfAnalyticsProp::Parameters& parameters) override;
  void InAppPurchaseEvent(const InAppPurchase& purchase) override;  // never waits
  void EventWithParameter(const std::string& eventName, const QfAnalyticsProp::Parameters& texts);
  void AttributionReadyLogComplete();

private:
  struct AttributionLogReady {
    std::string eventName;
    QfAnalyticsProp::Parameters parameters;
  };
  EventFile* file_;
  bool isReady_ = false;
  std::vector<AttributionLogReady> list_LogReady;
};

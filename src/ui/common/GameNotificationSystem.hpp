// The red dots that mark what needs attention.
#pragma once

class GameNotificationSystem {
public:
  enum NotificationCategory : int { WorkOrderError = 30 };

  void Create() {}
  void UpdateNotification(NotificationCategory /*category*/, int /*subIndex*/ = -1) {}
  void ClearMissionNoti() {}  // the missions in the slots have changed
  void UpdateOneSeconds() {}
};

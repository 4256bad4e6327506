/*
 * Registers eight order components by name and implements the five that have widgets. Their
 * setters write straight into the widget references listed in fields, so these must be filled in
 * before a setter is called.
 */
#include "orders/pages/SpareOrderParts.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"

// This one and the next two have no fields or methods, so registration is all they have here.
static engine::Known<OrderHUD> hud{"OrderHUD"};
static engine::Known<StorageView> storage{"StorageView"};
static engine::Known<WoodItemView> wood{"WoodItemView"};
static engine::Known<NewOrderView> offer{"NewOrderView"};
static engine::Known<OrderHUDAlarm> alarm_{"OrderHUDAlarm"};
static engine::Known<OrderHUDProgress> progress{"OrderHUDProgress"};
static engine::Known<OrderHUDTimer> timer{"OrderHUDTimer"};
static engine::Known<IdleView> idle{"IdleView"};

void NewOrderView::fields(engine::Fields& f) {
  f.add<&NewOrderView::IMG_Profile, &NewOrderView::IMG_WoodIcon, &NewOrderView::TXT_Mension,
        &NewOrderView::TXT_OrderValue, &NewOrderView::TXT_RewardMoney>(this);
}

void OrderHUDAlarm::fields(engine::Fields& f) { f.add<&OrderHUDAlarm::TXT_Count>(this); }
void OrderHUDAlarm::Show(int count) { TXT_Count->setText(std::to_string(count)); }

void OrderHUDProgress::fields(engine::Fields& f) { f.add<&OrderHUDProgress::_progress>(this); }
// The value is a share of 1: 0.25 stands for a quarter.
void OrderHUDProgress::Refresh(float guage) { _progress->set(guage, 1); }

void OrderHUDTimer::fields(engine::Fields& f) { f.add<&OrderHUDTimer::_TXT_Time>(this); }
void OrderHUDTimer::Refresh(int time) { _TXT_Time->setText(ProjectUtility::GetTimeStringFormattingShort(time, true)); }

void IdleView::fields(engine::Fields& f) { f.add<&IdleView::_TXT_Mention>(this); }
// True picks the text about missing stock, false the one about waiting for an order.
void IdleView::SetText(bool isEmpty) {
  _TXT_Mention->setText(localized(isEmpty ? "str_desc_no_inventory" : "str_desc_waiting_order"));
}

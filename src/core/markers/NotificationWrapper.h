#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

#include <string>

// What the game may call the player back for. Each kind can be switched off.
ENUM(PushNotifEnum, Alchemy, Calendar, MaterialConverter, ButterflyCats, PlayGameReminder, Quest, GetSocial, Celebrity)

// A notice that is to appear at a certain time.
struct NotificationWrapper {
	PushNotifEnum Id = PushNotifEnum::Alchemy;
	std::string Message;
	DateTime dateTime;

	FIELDS(NotificationWrapper, Id, Message, dateTime)
};

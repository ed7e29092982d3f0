#pragma once

#include "avatar/CustomizePart.h"
#include "engine/assets/Assets.h"

// What there is to collect in each kind of event. Whatever the player ever had counts, from earlier years too.
class EventCheckListSettings : public Asset {
public:
	// One design of the avatar, in any of its colours.
	struct CheckListPlayercat {
		CustomizePart part = CustomizePart::Face;
		std::string partID;

		bool isCollected() const;

		FIELDS(CheckListPlayercat, part, partID)
	};

	struct CheckList {
		int amountCollectedAlchemyHeroes() const;
		int amountCollectedPremiumHeroes() const;
		int amountCollectedPlayerCatParts() const;

		std::string eventID;                                   // the event's kind
		std::vector<std::string> premiumHeroes, alchemyHeroes; // base types: "aila"
		std::vector<CheckListPlayercat> playerCatParts;

		FIELDS(CheckList, eventID, premiumHeroes, alchemyHeroes, playerCatParts)
	};

	static const EventCheckListSettings& instance() { return Assets::settings<EventCheckListSettings>(); }
	// By an event's kind or name; null when there is none.
	const CheckList* getCheckList(const std::string& eventID) const;

	std::vector<CheckList> m_eventLists;

	FIELDS(EventCheckListSettings, m_eventLists)
};

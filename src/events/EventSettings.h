#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/Curve.h"
#include "engine/draw/Sprite.h"
#include "events/ZevrinEventManager.h"

// The seasons' calendar, and what they bring.
class EventSettings : public Asset {
public:
	// What marks a season or a guild on heroes, outfits and filters.
	CLASS_ENUM(EventNames, NewYear, Winter, Valentine, Lunar, Easter, Summer, Rezaroveze, Anniversary, Charity,
	           Halloween, MightyLions, Whiskers, Zenpaws, Outfitbox, COUNT)

	struct EventRarityGems {
		EventNames m_event = EventNames::NewYear;
		std::string m_eventID; // a part of the event's name, in small letters
		Ref<Sprite> m_rarityGem;

		FIELDS(EventRarityGems, m_event, m_eventID, m_rarityGem)
	};

	// The pack that an event sells, with its hero.
	struct EventPackInfo {
		ZevrinEventManager::EventType m_event = ZevrinEventManager::EventType::NONE;
		std::string m_packCatID;
		Ref<Sprite> m_packButtonImage;

		FIELDS(EventPackInfo, m_event, m_packCatID, m_packButtonImage)
	};

	static const EventSettings& instance() { return Assets::settings<EventSettings>(); }

	// Null when there is none.
	const EventRarityGems* GetEventGem(EventNames eventName) const;
	const EventRarityGems* GetEventGem(std::string eventName) const;
	const EventPackInfo* GetEventPackInfo(ZevrinEventManager::EventType eventType) const;

	ZevrinEventManager::ManagerSettings m_eventSettings;
	int m_eventMaterialMax = 10000; // of each material that the garrison can hold
	Curve m_anniversarySpawnCurve;  // multiplies what a season's quests bring, by their level
	std::vector<EventRarityGems> m_eventRarityGems;
	std::vector<EventPackInfo> m_eventPackInfos;

	FIELDS(EventSettings, m_eventSettings, m_eventMaterialMax, m_anniversarySpawnCurve, m_eventRarityGems,
	       m_eventPackInfos)
};

#pragma once

#include "events/ZevrinEventManager.h"
#include "hall/ElbowRoom.h"
#include "hall/Room.h"

class StationNameplate;
class WorldPlayerCat;

// The garrison's yard, where the game is at home. Heroes walk here, nearer ones in front, and say something now and
// then; a season brings its weather; buffs run out and the stations' clocks tick while the player is here.
class MainHall : public Room {
public:
	// What a season's sky brings: the parent shows for the whole season, its parts by the day's luck.
	struct MainhallWeatherDefinitions {
		ZevrinEventManager::EventType m_eventType = ZevrinEventManager::EventType::Valentine;
		Ref<Object> m_weatherParent;
		std::vector<Ref<Object>> m_goodWeather, m_badWeather;

		FIELDS(MainhallWeatherDefinitions, m_eventType, m_weatherParent, m_goodWeather, m_badWeather)
	};

	// The hall of the open scene, or empty.
	static inline Ref<MainHall> instance;

	// Where feet may go, in the hall's own units: an upper area before the buildings, and a wider one along the front.
	float minX = -13.5f, maxX = 13, minY = -4, maxY = 0;
	float lowerMinX = -19.5f, lowerMaxX = 18, lowerMinY = -4, lowerMaxY = -3;
	float RandXPos() const;
	float RandYPos() const;
	float RandLowerXPos() const;
	float RandLowerYPos() const;
	ElbowRoom m_elbowRoom{*this};

	// A hero has joined the roster or come home; one has left. Heroes from storage make room, or fill the gap.
	void AddWorldCat(int id);
	void RemoveWorldCat(int id);
	// A visitor, who belongs to no roster.
	void AddFakeWorldCat(Ref<Cat> cat);
	void OverSizeCats();
	// One of the heroes whom the player would hear says one of its lines, unless chance picks a list without any.
	void clickCatNotif();
	// Whether it would be noticed if this figure said something now: the player sees it, and nobody else speaks.
	bool isHeard(const Object& figure) const;

	// Figures that are drawn the further in front the lower they stand.
	void AddToSortingGroup(Ref<SortingGroup> group) { m_sortingGroups.push_back(group); }
	void UpdateCatDepths();

	void SetStationNameplates(bool active);
	void SetupWeather();
	// Null when the event's season has none.
	const MainhallWeatherDefinitions* GetEventWeather(const std::string& eventID) const;

protected:
	void created() override;
	void started() override;
	void update() override;
	void NewCatAdded(Ref<Cat> cat) override;

	Ref<WorldPlayerCat> m_worldPlayerCat;

private:
	void admitAvatar();
	void bindToPlayer();
	void followSeason();
	void fallSilentBehindWindows();

	int delay = 480; // frames between two things said
	std::vector<MainhallWeatherDefinitions> m_mainhallWeathers;
	int m_weatherProbability = 25; // of a bad day, in percent

	int ticker = 0;
	std::vector<Ref<SortingGroup>> m_sortingGroups;
	std::vector<Ref<StationNameplate>> m_stationNames;
	bool m_showsWeather = false;
	const ZevrinEventManager::CurrentEvent* m_season = nullptr; // whose weather is up

	FIELDS(MainHall, m_worldPlayerCat, minX, maxX, minY, maxY, lowerMinX, lowerMaxX, lowerMinY, lowerMaxY, delay,
	       m_mainhallWeathers, m_weatherProbability)
};

// Marks what those who walk in the hall would rather not stand in front of.
class KeptInSight : public Component {
	FIELDS(KeptInSight)
};

// Marks the name of a building, which the player may choose not to see.
class StationNameplate : public KeptInSight {
	FIELDS(StationNameplate)
};

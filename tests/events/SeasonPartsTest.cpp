/*
 * Goes through the configured events and reports which content a season lacks. Some parts are
 * looked up through settings and assets, with the clock set into the season, while others are
 * searched for as text in the stored templates. A new event therefore needs an entry in each of
 * these places before the test passes.
 */
#include "avatar/showroom/ShowroomSettings.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/assets/Template.h"
#include "engine/draw/Material.h"
#include "events/EventSettings.h"
#include "goals/honor/HonorSettings.h"
#include "story/replay/EventQuestGroup.h"
#include "tests/GameTest.h"

#include <algorithm>

namespace {
// What the author of a template wrote, on one line.
std::string contentOf(const char* name) {
	// The first bundle with a template of that name wins. If none has it, the empty text makes
	// every search fail, so all seasons are reported.
	for (const Ref<Bundle>& bundle : Assets::bundles()) {
		if (const Bundle::Entry* entry = bundle->find(name, "Template")) {
			std::string content = *bundle->content(*entry);
			std::erase(content, '\n');
			return content;
		}
	}
	return "";
}
} // namespace

// No other content names these parts, so the packer misses none.
TEST_F(GameTest, EachSeasonHasAllItsParts) {
	const auto& order = GarrisonSettings::instance().m_RewardOrderList;
	const auto goodsOfHonor = [] { return HonorSettings::instance().shopItems().size(); };
	// Counted before the loop moves the clock. If the fixture's date lay within a season, that
	// season's goods would be in this number and the comparison below would fail for it.
	const std::size_t goodsOfAnyTime = goodsOfHonor();
	const Ref<Object> garlands = Assets::find<Template>("Grounds")->object()->find("Garlands");
	const std::string book = contentOf("CateDex"), memory = contentOf("scenes/MemoryGameScene"),
	                  matchThree = contentOf("MatchThreeTable");
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		// Noon is safely past midnight, the moment at which an event is not yet live.
		Clock::set(DateTime(2027, event.m_startMonth, event.m_startDay, 12));
		// For Winter this is "m_eventType":"Winter", without a space after the colon, so the
		// stored content has to be written just as tightly.
		const std::string &kind = event.kind(), ofKind = joined("\"m_eventType\":\"", kind, "\"");
		const auto expect = [&](bool isThere, const char* part) {
			// This failure doesn't end the test, so one run names everything that is missing.
			if (!isThere) ADD_FAILURE() << kind << " lacks " << part;
		};
		expect(EventSettings::instance().GetEventPackInfo(event.m_type), "its pack's hero, in EventSettings");
		expect(goodsOfHonor() > goodsOfAnyTime, "what honor buys, in HonorSettings");
		expect(bool(garlands->find(kind)), "garlands, in templates/events/dress.yaml");
		expect(book.find(joined("\"source\":\"", kind, "\"")) != book.npos, "a filter, in templates/heroes/book.yaml");
		expect(memory.find(ofKind) != memory.npos, "cards, in scenes/MemoryGameScene.yaml");
		expect(matchThree.find(ofKind) != matchThree.npos, "tiles, in templates/minigames/match-three.yaml");
		expect(ShowroomSettings::instance().getEventCollection(kind), "a collection, in ShowroomSettings");
		expect(std::ranges::count(Assets::all<EventQuestGroup>(), kind, &EventQuestGroup::m_eventName) > 0,
		       "its book, in StoryBook/Stories.yaml");
		for (const RewardInfo& good : event.m_rewards) {
			// An empty reward slot needs neither a place in the order nor a material.
			if (good.m_enum == RewardEnum::NONE) continue;
			expect(std::ranges::count(order, good.m_enum, &RewardOrder::m_type) > 0, "goods in m_RewardOrderList");
			expect(Assets::has<Material>(joined(good.m_enum, "Material")), "goods in RewardMaterials.yaml");
		}
	}
}

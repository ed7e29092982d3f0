/*
 * Feeds faulty records to the reader of the game's content and checks that each is refused with a
 * message that tells what is wrong. complaints makes an empty record of the named class, reads the
 * JSON fields into it and gathers what the error handler and a thrown JsonError say. The table
 * then pairs such records with a part of the message they must cause.
 */
#include "engine/assets/Rules.h"

#include "tests/GameTest.h"

namespace {
// Adds nothing to GameTest but a suite name of its own.
class RulesTest : public GameTest {};

// What is said against a record of the game's content.
std::string complaints(std::string_view className, std::string_view fields) {
	// The class name has to be a known one, as the result is used without a check.
	const ClassInfo& info = *ClassInfo::find(className);
	// Holds the record until the function returns, so it outlives the reading below.
	const std::unique_ptr<Referent> record(info.referent(info.create()));
	std::string said;
	// Returning true tells the reader that the error is dealt with, so one record can bring
	// several complaints. The catch below uses the same lambda for errors that are thrown instead.
	const auto hear = [&](const std::exception& error) {
		said += joined(error.what(), "\n");
		return true;
	};
	JsonReader reader(fields, &Assets::resolver());
	// Has to be set before the reading starts, so that a misspelt field is a complaint too.
	reader.refuseUnknown();
	reader.setErrorHandler(hear);
	try {
		info.read(reader, info.self(record.get()));
	} catch (const JsonError& error) {
		hear(error);
	}
	return said;
}
} // namespace

TEST_F(RulesTest, WhatNobodyCouldPlayIsRefusedWithItsLine) {
	const struct {
		const char *className, *fields, *complaint;
	} faults[]{
	    {"EventSettings", R"({"m_eventSettings": {"m_events": [
	        {"m_kind": "Summer", "m_endDay": 31, "m_endMonth": 11}]}})",
	     "There is no day 31 of month 11 in every year in line 2"},
	    {"EventSettings", R"({"m_eventSettings": {"m_events": [{"m_startDay": 29, "m_startMonth": 2}]}})",
	     "There is no day 29 of month 2 in every year"},
	    {"EventSettings", R"({"m_eventSettings": {"m_events": [{"m_IAPCats": ["sku.tw.bundle.nobody"]}]}})",
	     "There is no ShopItem \"sku.tw.bundle.nobody\""},
	    {"EventSettings", R"({"m_eventSettings": {"m_events": [
	        {"m_kind": "Easter", "m_startDay": 28, "m_startMonth": 4, "m_endDay": 15, "m_endMonth": 3}]}})",
	     "Easter ends before it begins"},
	    {"EventSettings", R"({"m_eventSettings": {"m_events": [
	        {"m_kind": "Easter", "m_startYear": 2027, "m_endMonth": 2, "m_endYear": 2026}]}})",
	     "Easter ends before it begins"},
	    {"EventGoodsSettings", R"({"m_events": [
	        {"m_materialCategory": {"m_bannerDealSku": "sku.tw.bundle.event.pack"}}]})",
	     "needs a hero"},
	    {"ShopItem", R"({"productType": "Upgrade", "requsitBuy": "upgrade.metal.level0"})",
	     "There is no ShopItem \"upgrade.metal.level0\""},
	    {"ShopItem", R"({"redeemType": "Contract", "catID": "nobody_common"})",
	     "There is no CatType \"nobody_common\""},
	    {"ShopItem", R"({"redeemType": "Contract", "tabType": "Cats"})", "brings nobody"},
	    {"ShopItem", R"({"priceType": "Premium", "price": 5})", "brings nothing"},
	    {"ShopItem", R"({"purchasableType": "Currency"})", "it needs `currencyAmount`"},
	    {"ShopItem", R"({"productType": "Upgrade", "price": 0})", "What costs nothing"},
	    {"StorePrices", R"({"m_prices": {"sku.tw.gems.small": -4.99}})", "can't be sold for -4.99"},
	    {"ShopItem", R"({"price": 16.5})", "16.5 is no whole number"},
	    {"StoryQuestType", R"({"Rewards": [{"Type": "SpecialCat", "extra": "CatBoxNovice:specific:nobody_common"}]})",
	     "There is no CatType \"nobody_common\""},
	    {"StoryQuestType", R"({"Rewards": [{"Type": "SpecialCat", "extra": "pim_common"}]})", "not \"pim_common\""},
	    {"StoryQuestType", R"({"bonsuGold": -100000})", "`bonsuGold` takes more than the quest pays"},
	    {"CalendarDayResource", R"({"reward": {"Type": "CatContract", "extra": "nobody_common"}})",
	     "There is no CatType \"nobody_common\""},
	    {"TutorialMissionSettings", R"({"tutorialMissions": [{"m_shopItem": "contract.nobody"}]})",
	     "There is no ShopItem \"contract.nobody\""},
	    {"SpecialMissionSettings", R"({"missionGroups": [{"missionPools": [{"missions": [
	        {"m_description": "mission_level", "m_RewardType": "CatOutfit", "m_rewardString": "playercat_outfit_Nobody"}]}]}]})",
	     "The avatar has no Outfit"},
	    {"AlchemySettings", R"({"m_formulas": [
	        {"m_name": "alch_speedpotion_name", "m_description": "alch_speedpotion_desc", "m_eventName": "Summr"}]})",
	     "EventSettings has no \"Summr\""},
	    {"AlchemySettings", R"({"m_buffs": [{"buffID": "EventBost", "amount": 1}]})", "`m_buffs` lacks \"EventBoost\""},
	    {"AlchemySettings", R"({"m_buffs": [{"buffID": "SpeedPotion"}]})", "\"SpeedPotion\" can never be brewed"},
	    {"AlchemySettings", R"({"m_buffs": [{"buffID": "EventBoost", "buffType": "Timed", "duration": 90}]})",
	     "\"EventBoost\" ends at once"},
	    {"CatOutfit", R"({"eventID": "Regata"})", "EventSettings has no mark for \"Regata\""},
	    {"Sound", "{}", "A sound needs a take"},
	};
	for (const auto& [className, fields, complaint] : faults) {
		const std::string said = complaints(className, fields);
		// Looks for a part of the text only, so a record as bare as these may draw other
		// complaints as well.
		EXPECT_NE(said.find(complaint), said.npos) << className << ' ' << fields << ": " << said;
	}
}

/*
 * Checks the catalogue of avatar parts: which are listed at a given date and with given purchases,
 * how ids are looked up, and whether tails, bases and VIP levels agree with one another. The
 * listing test uses a made-up list of parts, while the others read the game's own content. The
 * last test covers the saved name and quotes, which are filled when first read.
 */
#include "avatar/PlayerCatSpriteDatabase.h"

#include "core/ZevUtil.h"
#include "engine/base/Clock.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/heroes/HeroesTest.h"

class PlayerCatCatalogueTest : public HeroesTest {
protected:
	using Unlock = PlayerCatPart::UnlockType;

	void TearDown() override { Clock::release(); }

	static void speak(const char* language) {
		for (const auto& sheet : Assets::all<TextFile>(joined("text/", language))) ReadXML::LoadOneXMLFile(*sheet);
	}
	static const PlayerCatSpriteDatabase& catalogue() { return PlayerCatSpriteDatabase::instance(); }
	static std::string ids(const PlayerCatSpriteDatabase::Parts& parts) {
		std::string text;
		// Each id is followed by a space, the last one too, so expected texts end in one.
		for (const PlayerCatPart& part : parts) text += part.stringID + " ";
		return text;
	}
};

TEST_F(PlayerCatCatalogueTest, SurprisesAndSeasonsAreListedOnlyWhenTheirTimeHasCome) {
	const std::string sold = "playercat_item_Butterfly_Yellow";
	// "last" comes first here but has the higher priorityOrder, so it must be sorted to the end.
	// The others keep the order in which they are given.
	const PlayerCatSpriteDatabase::Parts parts{
	    {.stringID = "last", .levelReq = 99, .priorityOrder = 1},
	    {.stringID = "vip", .levelReq = 9, .unlockType = Unlock::VIP},
	    {.stringID = "shop", .unlockType = Unlock::ShopItem, .unlockableID = sold},
	    {.stringID = "seasonShop", .eventID = "Halloween", .unlockType = Unlock::ShopItem, .unlockableID = sold},
	    {.stringID = "season", .eventID = "Halloween", .unlockType = Unlock::Event, .unlockableID = "prize"},
	    {.stringID = "guild", .unlockType = Unlock::Reputation, .unlockableID = "thanks"},
	    {.stringID = "box", .unlockType = Unlock::OutfitBox, .unlockableID = "boxed"}};
	const auto available = [&] { return ids(PlayerCatSpriteDatabase::getAvailablePlayerCatParts(parts)); };

	// Within the Halloween season both of its parts are listed; by 25 November neither is. "guild"
	// and "box" stay out on both dates, as they are not owned.
	Clock::set(DateTime(2026, 10, 30, 12));
	EXPECT_EQ(available(), "vip shop seasonShop season last ");
	Clock::set(DateTime(2026, 11, 25, 12));
	EXPECT_EQ(available(), "vip shop last ");

	GarrsionData& garrison = Player::instance().garrison;
	// One purchase covers "shop" and "seasonShop", which share the item. Owned parts are listed
	// out of season too, so all but "box" appear.
	garrison.addBoughtItem(sold);
	garrison.addBoughtItem("prize");
	garrison.addClaimedReputationReward("thanks");
	EXPECT_EQ(available(), "vip shop seasonShop season guild last ");
	EXPECT_EQ(ids(PlayerCatSpriteDatabase::getTutorialPlayerCatParts(parts)), "box ");
}

TEST_F(PlayerCatCatalogueTest, AnEmptyIdNamesNothing) {
	// Looking up a part finds nothing, whereas a base falls back to Plain_Black.
	EXPECT_EQ(catalogue().GetPartFromUnlockableId("", CustomizePart::Face), "");
	EXPECT_EQ(catalogue().getCatBase("").stringID, "Plain_Black");
}

TEST_F(PlayerCatCatalogueTest, AKittenComesWithItsHeroOfWhateverRank) {
	// The gear is named after the common hero, but the epic one of the same name unlocks it. The
	// reference is taken beforehand, so isOwned must look at the player's cats at each call.
	const PlayerCatPart& kitten = catalogue().getCatItemGear("wick_common");
	EXPECT_FALSE(kitten.isOwned());
	Player::instance().cats.GenerateNewCat("wick_epic");
	EXPECT_TRUE(kitten.isOwned());
}

TEST_F(PlayerCatCatalogueTest, EveryTailFitsOneBaseAndEveryBaseHasItsTail) {
	for (const PlayerCatPart& tail : catalogue().tails) {
		// A tail's id begins with that of its base, as Tabby_Gray_monarch does with Tabby_Gray.
		// Exactly one match also rules out that a second base's id begins the same tail.
		const auto fits = [&](const PlayerCatPart& base) { return tail.stringID.starts_with(base.stringID); };
		EXPECT_EQ(std::ranges::count_if(catalogue().bases, fits), 1) << tail.stringID;
	}
	for (const PlayerCatPart& base : catalogue().bases)
		EXPECT_TRUE(catalogue().TryToGetPartFromID(ZevUtil::getTailFromBaseId(base.stringID), CustomizePart::Hair));
}

TEST_F(PlayerCatCatalogueTest, VIPLevelsAnnounceJustThePartsThatTheyUnlock) {
	using enum CustomizePart;
	int number = 0;
	for (const VIP_Level& level : VIP_Settings::instance().levels) {
		// Raised before use, so the first level in the list is number 1, as levelReq counts them.
		++number;
		for (const auto& [kind, named] : {std::pair(Face, level.faceIDs),
		                                  {Base, level.baseIDs},
		                                  {Item, level.itemIDs},
		                                  {Outfit, level.outfitIDs},
		                                  {Weapon, level.weaponIDs}}) {
			std::vector<std::string> unlocked;
			for (const PlayerCatPart& part : catalogue().GetAllPartsOfType(kind))
				if (part.unlockType == Unlock::VIP && part.levelReq == number) unlocked.push_back(part.stringID);
			// Order matters as well: a level must name its parts in the order of the catalogue.
			EXPECT_EQ(unlocked, named) << number;
		}
	}
}

TEST_F(PlayerCatCatalogueTest, TheFirstLookAtANameOrAtQuotesFillsThem) {
	PlayerCatManager& saved = Player::instance().m_playerCatManager;
	const std::string name = saved.getCatName();
	EXPECT_GT(name.size(), 2u);
	// The name must be kept once it has been read; one chosen anew at each call would soon differ.
	for (int i = 0; i < 5; ++i) EXPECT_EQ(saved.getCatName(), name);

	// Only the empty quotes are filled, in the language of the moment; the player's own stays as
	// it is.
	saved.setQuotes({"", "Mind the step.", ""});
	speak("GER");
	const PlayerCatManager::Quotes filled = saved.getQuotes();
	EXPECT_EQ(filled[0], "Willkommen in meiner Garnison!");
	EXPECT_EQ(filled[1], "Mind the step.");
	speak("ENG");
	// The filled quotes have been stored, so a change of language no longer touches them.
	EXPECT_EQ(saved.getQuotes(), filled);
}

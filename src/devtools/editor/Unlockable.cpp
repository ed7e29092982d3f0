/*
 * Collects everything whose unlocking the save remembers by id, and reads or changes that memory.
 * all() gathers cards from three sources in turn: avatar parts, the bundles of event stories and
 * the looks of heroes. The helpers leave out parts whose unlock type has no set, bundles that a
 * story doesn't have and looks that end up without an id. A card holds no state of ownership
 * itself: isOwned and setOwned go to the garrison's set for its card type each time.
 */
#include "devtools/editor/Unlockable.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "devtools/editor/SavedField.h"
#include "engine/base/Unicode.h"
#include "goals/challenges/ChallengeSettings.h"
#include "heroes/CatTypeDatabase.h"
#include "shop/ShopItem.h"
#include "story/replay/EventQuestGroup.h"

#include <sstream>

namespace {
using CardType = Unlockable::CardType;

// The names stand in the order of CardType, whose number is the index: FormulaReward is 3 and
// gives "craftedFormulas". A new card type needs its name at the same place here.
std::set<std::string>& setOf(CardType type) {
	static constexpr const char* names[] = {"boughtItems", "claimedReputationRewards", "unlockedBoxOutfits",
	                                        "craftedFormulas", "unlockedAlchemyOutfits"};
	return savedField<std::set<std::string>>(Player::instance().garrison, names[static_cast<int>(type)]);
}

// Parts that come with a level or a hero have no id to remember.
void addPartCard(std::vector<Unlockable>& cards, const PlayerCatPart& part, CustomizePart kind) {
	using enum PlayerCatPart::UnlockType;
	// Event parts are remembered in the same set as shop parts; only the search word and isForSale
	// tell them apart.
	static const std::map<PlayerCatPart::UnlockType, std::pair<CardType, std::string>> sources{
	    {ShopItem, {CardType::ShopItem, "shop"}},        {Reputation, {CardType::ReputationReward, "reputation"}},
	    {OutfitBox, {CardType::OutfitBoxReward, "box"}}, {Event, {CardType::ShopItem, "event"}},
	    {Alchemy, {CardType::AlchemyReward, "alchemy"}},
	};
	const auto source = sources.find(part.unlockType);
	if (source == sources.end()) return;
	const auto& [type, word] = source->second;
	cards.push_back(
	    {.m_id = part.unlockableID,
	     .m_cardType = type,
	     .m_terms = {part.stringID, joined(enumText(kind), ", ", word), part.eventID, part.unlockableID, "playerpart"},
	     .m_partType = kind,
	     .isForSale = part.unlockType == ShopItem || part.unlockType == OutfitBox});
}

void addBundleCards(std::vector<Unlockable>& cards, const EventQuestGroup& story) {
	using enum EventQuestGroup::ReplayBundle;
	for (const EventQuestGroup::ReplayBundle kind : {Story, Outfit, Cat}) {
		// The card type stays ShopItem, so a bundle counts as owned when its item's id is among
		// the bought items.
		if (const Ref<ShopItem> item = story.bundle(kind))
			cards.push_back(
			    {.m_id = item->id(), .m_terms = {item->id(), joined(enumText(kind), "Bundle"), story.m_eventName}});
	}
}

void addOutfitCard(std::vector<Unlockable>& cards, Ref<CatType> type, Ref<CatOutfit> look) {
	Unlockable card{.m_terms = {look->spritePackID, "CatOutfit", type->baseType, look->eventID},
	                .m_catType = type,
	                .m_outfit = look};
	if (look->outfitType == CatOutfit::OutfitType::ShopItem) card.m_id = "outfit_" + look->spritePackID;
	if (look->outfitType == CatOutfit::OutfitType::Formula) {
		card.m_cardType = CardType::FormulaReward;
		card.m_terms.push_back("Formula");
		// A crafted look is remembered by the challenge that rewards it, not by its sprite pack.
		// Without such a challenge the id stays empty.
		for (const ChallengeFormula& formula : ChallengeSettings::instance().monthlyFormulas) {
			if (formula.m_reward.extra == look->spritePackID) card.m_id = formula.m_challengeId;
		}
	}
	// Added last because only now is the id final. Looks of other outfit types have none and are
	// dropped.
	card.m_terms.push_back(card.m_id);
	if (!card.m_id.empty()) cards.push_back(card);
}
} // namespace

std::vector<Unlockable> Unlockable::all() {
	std::vector<Unlockable> cards;
	using enum CustomizePart;
	for (const CustomizePart kind : {Base, Face, Item, Outfit, Weapon}) {
		for (const PlayerCatPart& part : PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind))
			addPartCard(cards, part, kind);
	}
	for (const Ref<EventQuestGroup>& story : Assets::all<EventQuestGroup>()) addBundleCards(cards, *story);
	for (const std::string& hero : CatTypeDatabase::instance().getBaseTypes()) {
		// Looks are taken from the hero's Common type alone, so each hero is gone through once and
		// not once per rank.
		const Ref<CatType> type =
		    CatTypeDatabase::instance().getCatType(CatType::idAt(hero, CatSettings::Rank::Common));
		for (const Ref<CatOutfit>& look : type->m_outfits) addOutfitCard(cards, type, look);
	}
	return cards;
}

bool Unlockable::isOwned() const { return setOf(m_cardType).contains(m_id); }

void Unlockable::setOwned(bool owned) const {
	if (owned) {
		setOf(m_cardType).insert(m_id);
	} else {
		setOf(m_cardType).erase(m_id);
	}
}

bool Unlockable::matches(std::string_view search) const {
	// All terms form one text, so the words may hit different terms in any order. A search without
	// words matches every card.
	std::string text;
	for (const std::string& term : m_terms) text += Unicode::searchable(term);
	std::istringstream words(Unicode::searchable(search));
	for (std::string word; words >> word;) {
		if (text.find(word) == text.npos) return false;
	}
	return true;
}

#pragma once

#include "avatar/CustomizePart.h"
#include "engine/base/Ref.h"

#include <string>
#include <vector>

class CatOutfit;
class CatType;

// Something that the save remembers by its id: a part of the avatar, a hero's look, a bundle of the story book.
struct Unlockable {
	// Which of the garrison's sets holds the id.
	enum class CardType { ShopItem, ReputationReward, OutfitBoxReward, FormulaReward, AlchemyReward };

	static std::vector<Unlockable> all();

	bool isOwned() const;
	// The caller saves.
	void setOwned(bool owned) const;
	// Whether each word is somewhere in its terms, in whatever case.
	bool matches(std::string_view search) const;

	std::string m_id;
	CardType m_cardType = CardType::ShopItem;
	std::vector<std::string> m_terms; // the first is its name, the second says what it is

	// What a preview shows, if anything.
	CustomizePart m_partType = CustomizePart::SIZE;
	Ref<CatType> m_catType;
	Ref<CatOutfit> m_outfit;
	bool isForSale = false; // a part from the shop or from outfit boxes
};

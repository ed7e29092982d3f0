/*
 * Writes the offered level into the headline, and can make one picture and its label stand out
 * from a row with a glow behind them.
 */
#include "shop/previews/UpgradeDisplayCase.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/Object.h"
#include "shop/ShopItem.h"

LISTED(UpgradeDisplayCase)

void UpgradeDisplayCase::show(const ShopItem& item) { initialize(item.upgradeLevel + 1); }

// An item with an upgradeLevel of 2 arrives here as 3.
void UpgradeDisplayCase::initialize(int upLevel) {
	m_headline->setText(filled(ReadXML::getString(m_stringID), upLevel));
}

void UpgradeDisplayCase::highlightTier(int tier) {
	constexpr float faded = 0.4f;
	const auto chosen = static_cast<std::size_t>(tier);
	for (std::size_t i = 0; i < currentImages.size(); ++i) {
		currentImages[i]->setAlpha(i == chosen ? 1 : faded);
		m_texts.at(i)->setAlpha(i == chosen ? 1 : faded);
	}
	// A tier without a picture throws here, after all the pictures have been faded.
	const Object& picture = *currentImages.at(chosen)->object();
	m_glow->setPosition(picture.placement().apply(picture.rect().centre()));
}

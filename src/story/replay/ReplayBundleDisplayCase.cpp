/*
 * Fills the purchase popup for one story bundle. The item leads back to its story through soldAs,
 * which gives the picture, the headline and the outfit, while the heroes come from the item's own
 * catID.
 */
#include "story/replay/ReplayBundleDisplayCase.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "shop/previews/OutfitBundleDisplayCase.h"
#include "story/replay/EventQuestGroup.h"

#include <ranges>

LISTED(ReplayBundleDisplayCase)

void ReplayBundleDisplayCase::show(const ShopItem& item) {
	// The item must be a bundle of some story, because soldAs is empty for any other.
	const EventQuestGroup& story = *EventQuestGroup::soldAs(item.id());
	copy(story.m_displayImage->object(), m_storyBookParent);
	const std::string kind = m_bundleName.empty() ? "" : ReadXML::getString(m_bundleName) + " - ";
	m_headline->setText(
	    joined(kind, ReadXML::getString(story.m_displayName), " ", ReadXML::getString(story.m_displayYear)));
	if (m_playerCat) m_playerCat->wear(*story.m_outfitBundle);

	std::size_t place = 0;
	for (const auto hero : std::views::split(item.catID, ':')) {
		// Heroes beyond the prepared figures are left out. Figure and mark share the index, so
		// m_ownedMarks needs an entry for each figure that is filled.
		if (place == m_catParents.size()) break;
		CatBoxCatGenerator& figure = *m_catParents[place];
		figure.catType.assign(hero.begin(), hero.end());
		figure.createCat();
		const std::string baseType = ZevUtil::getStartString(figure.catType);
		m_ownedMarks.at(place++)->setActive(ZevUtil::getRewardMaterial(RewardEnum::SpecialCat, baseType) > 0);
	}
}

/*
 * Shows one hero of the book, with a choice among its looks. Show fills m_outfitList and opens at
 * the last look that came with a rank; switchType moves m_index from there, and showLook redraws
 * story, gifts and rarity together. m_faded, set by Show, governs the whole page: it hides name
 * and story and blocks the change of looks.
 */
#include "heroes/book/CatInfoPopup.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CateDexSettings.h"
#include "heroes/popups/LookDisplay.h"
#include "heroes/view/ShowLearned.h"

#include <algorithm>

LISTED(CatInfoPopup)

namespace {
// The ranks whose skills and trait stand beside the first, the second and the third look.
constexpr std::array ranksOfLooks{CatSettings::Rank::Common, CatSettings::Rank::Rare, CatSettings::Rank::Epic};

// Empty when there is no link for the hero; Show then hides the button that would open it.
std::string merchandiseOf(const std::string& baseType) {
	const auto& links = CateDexSettings::instance().m_merchLinks;
	const auto link = std::ranges::find(links, baseType, &MerchDictionary::catBaseType);
	return link == links.end() ? "" : link->merchURL;
}
} // namespace

void CatInfoPopup::Show(Ref<CatType> catType, bool faded) {
	Window::Show();
	m_baseCatType = catType->baseType;
	m_faded = faded;
	m_pinURL = faded ? "" : merchandiseOf(m_baseCatType);
	m_pinButton->setActive(!m_pinURL.empty());
	listLooks(*catType);
	// Must follow listLooks, which sets m_maxEvo.
	m_index = m_maxEvo;
	showLook(*catType, *m_outfitList.at(m_index));
}

void CatInfoPopup::allowSteps(bool toPrevious, bool toNext) {
	m_prevCatButton->setInteractable(toPrevious);
	m_nextCatButton->setInteractable(toNext);
}

void CatInfoPopup::switchType(bool up) {
	const int index = m_index + (up ? 1 : -1);
	// A faded hero has no look to step to, and the row ends at both sides without wrapping.
	if (m_faded || index < 0 || index >= std::ssize(m_outfitList)) return;
	m_index = index;
	// Looks beyond the ranks keep the gifts of the highest reached one. With two rank looks and
	// one other, m_maxEvo is 1, so index 2 still shows the skills of Rare.
	const std::string typeId = CatType::idAt(m_baseCatType, ranksOfLooks.at(std::min(index, m_maxEvo)));
	showLook(*CatTypeDatabase::instance().getCatType(typeId), *m_outfitList[index]);
}

void CatInfoPopup::OpenMurchendicePage() { Platform::openAddress(m_pinURL); }

void CatInfoPopup::listLooks(const CatType& type) {
	m_outfitList = type.reachedOutfits();
	// Taken before the other looks are appended, as it marks where the rank looks end. At least
	// one reached look is needed, or Show would start at -1.
	m_maxEvo = static_cast<int>(m_outfitList.size()) - 1;
	std::ranges::copy(ZevUtil::getUnlockedOutfits(type.typeId, false, true), std::back_inserter(m_outfitList));
}

void CatInfoPopup::showLook(const CatType& type, const CatOutfit& look) {
	m_look->show(type, look.spritePackID, m_faded);
	m_look->showCaption(!m_faded);
	m_prevEvoButton->setActive(!m_faded && m_index > 0);
	m_nextEvoButton->setActive(!m_faded && m_index + 1 < std::ssize(m_outfitList));
	showStory(type, look);
	showGifts(type);
	showRarity(type);
}

void CatInfoPopup::showStory(const CatType& type, const CatOutfit& look) {
	if (m_faded) {
		m_catName->setText("???");
		m_breedText->setText("???");
		m_infoText->setText(ReadXML::getString(ReadXML::Game, "menu_book_learnMore"));
		return;
	}
	m_catName->setText(type.title());
	m_breedText->setText(ReadXML::getString(ReadXML::Resources, type.m_breedString));
	// A look with a story of its own tells that one; otherwise the hero's is used.
	m_infoText->setText(ReadXML::getString(ReadXML::Cats, look.catInfo.empty() ? type.catInfo : look.catInfo));
}

// The number of images sets how many skills are shown, so the type needs at least as many skills,
// and the page as many name labels. Gifts not learned at this rank are still listed, only marked
// so by showLearned.
void CatInfoPopup::showGifts(const CatType& type) {
	for (std::size_t i = 0; i < m_skillImages.size(); ++i) {
		const Skill& skill = *type.skills.at(i);
		m_skillImages[i]->setSprite(skill.sprite);
		showLearned(*m_skillImages[i], type.hasLearned(i));
		m_skillNames.at(i)->setText(skill.title());
	}
	// Read even if the type has no trait active at this rank, so the list of traits must not be
	// empty.
	const Trait& trait = *type.traits.front();
	m_trait->setSprite(trait.sprite);
	showLearned(*m_trait, type.hasTraits());
	m_traitName->setText(filled(ReadXML::getString(ReadXML::Game, "game_trait"), trait.title()));
	m_traitInfo->setText(ReadXML::getString(ReadXML::Resources, trait.description));
}

void CatInfoPopup::showRarity(const CatType& type) {
	static constexpr std::array words{"game_common", "game_rare", "game_mythic", "game_legendary"};
	// Legends have no grade of their own: they are Mythic heroes named in the settings. They take
	// index 3 for both word and colour, while other heroes use their grade, as 0 for common. The
	// gem stays that of the type.
	const bool isLegend =
	    type.grade == CatSettings::Grade::Mythic && CateDexSettings::instance().isLegend(type.baseType);
	const std::size_t rarity = isLegend ? words.size() - 1 : static_cast<std::size_t>(type.grade);
	m_rarityGem->setSprite(type.typeRarityGem);
	m_rarityText->setText(ReadXML::getString(ReadXML::Game, words.at(rarity)));
	m_rarityText->setColor(m_rarityColors.at(rarity));
}

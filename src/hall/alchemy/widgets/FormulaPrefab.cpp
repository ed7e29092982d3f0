/*
 * Fills the card of a formula and the rows of its costs. The card's init sets the pictures and the
 * name, has the row list run the row's init on each cost, and ends with the lock. Costs and lock
 * are worked out when asked for and not followed, so checkFormulaCost has to be called again when
 * the player's goods change.
 */
#include "hall/alchemy/widgets/FormulaPrefab.h"

#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "events/checklist/EventBadgeMark.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/RowList.h"
#include "heroes/CatTypeDatabase.h"

LISTED(FormulaMaterialPrefab)
LISTED(FormulaPrefab)

void FormulaMaterialPrefab::init(const FormulaMaterial& line) {
	m_line = line;
	// A row can be filled anew while an earlier hero's portrait still loads. Stopping that keeps
	// it from replacing the new picture.
	if (m_portraitLoading) m_portraitLoading->stop();
	m_img->setSprite(SpriteManager::instance().getReward(line.m_type));
	if (line.isHero())
		m_portraitLoading = CatTypeDatabase::instance().AssignPortrait(ZevUtil::getCommonFromBaseType(line.id), m_img);
	m_amount->setText(ZevUtil::displayNumber(line.amount));
	m_levelFrame->setActive(line.level > 1);
	m_levelText->setText(joined(line.level));
	checkCost();
}

void FormulaMaterialPrefab::checkCost(bool isPaid) {
	const bool isHeld = ZevUtil::getRewardMaterial(m_line.m_type, m_line.id) >= m_line.amount;
	m_amount->setColor(ColorManager::priceColor(isPaid || isHeld));
}

// Taken once, before showLock changes the size, so that the lock's height is never added twice.
void FormulaPrefab::created() { m_openHeight = object()->size().y; }

void FormulaPrefab::init(const Formula& formula) {
	m_formula = &formula;
	if (m_portraitLoading) m_portraitLoading->stop();
	m_rewardImage->setSprite(formula.m_rewardImage);
	m_nameText->setText(ReadXML::getString(ReadXML::Alchemy, formula.m_name));
	m_eventBanner->setActive(!formula.m_eventName.empty());
	m_eventBadgeMark->showFor(formula.m_eventName.empty() ? "" : formula.m_catType);
	m_matHolder->show<FormulaMaterialPrefab>(formula.m_mats, &FormulaMaterialPrefab::init);
	showLock();
}

// Belongs after init, which stops a running load and sets the formula's own picture.
void FormulaPrefab::showPortrait(const std::string& spritePackId) {
	m_portraitLoading = CatTypeDatabase::instance().AssignPortrait(spritePackId, m_rewardImage);
}

void FormulaPrefab::showLock() {
	const bool isGated = m_formula->isTimeGated(), isLocked = isGated || m_formula->isLevelLocked();
	m_button->setInteractable(!isLocked);
	m_lockParent->setActive(isLocked);
	// Reckoned from the open height and not from the present one: a card of 200 with a lock line
	// of 40 becomes 240, and 200 again once it is open.
	object()->setSize({object()->size().x, m_openHeight + (isLocked ? m_lockParent->size().y : 0)});
	if (!isLocked) return;
	// A formula locked by both time and level tells the wait, as isGated is asked first.
	const TimeSpan wait = m_formula->m_availableFrom() - ZevrinTimeWrapper::Now();
	m_lockText->setText(
	    filled(ReadXML::getString(ReadXML::Game, isGated ? "menu_timegate_unlock" : "menu_customize_unlock"),
	           isGated ? ZevUtil::displayTimespan(wait, false) : joined(m_formula->m_levelReq)));
}

void FormulaPrefab::checkFormulaCost(bool isPaid) {
	for (const auto& row : m_matHolder->rows<FormulaMaterialPrefab>()) row->checkCost(isPaid);
}

void FormulaPrefab::SetSelected(bool selected) {
	m_background->setColor(ColorManager::instance().GetColor(selected ? "tab_selected" : "button_enabled"));
}

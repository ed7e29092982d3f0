/*
 * Raises one hero in rank, keeping goal and price in evoType, goldCost and soulCost from opening
 * to payment. Show fills them for the next rank, upgradeFromMaxPopup replaces them for a longer
 * climb, and both ways run through upgradeButtonPressed. That starts the animation, which calls
 * lightUp and at last acceptButtonPressed, where the hero rises and pays. The three fields must
 * change together.
 */
#include "heroes/evolve/UpgradeCatPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/Time.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "heroes/evolve/EvolveCost.h"
#include "heroes/evolve/UpgradeCatMaxPopup.h"
#include "rewards/CurrencyDisplay.h"
#include "services/AnalyticsManager.h"
#include "shop/ads/AdsController.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(UpgradeCatPopup)

using Rank = CatSettings::Rank;

namespace {
std::string text(const char* id) { return ReadXML::getString(ReadXML::Game, id); }

void showCost(Ref<Label> label, int cost, bool isEnough) {
	label->setText(cost > 0 ? ZevUtil::displayNumber(cost) : "");
	label->setColor(ColorManager::priceColor(isEnough));
}
} // namespace

void UpgradeCatPopup::Show(int id) {
	Show();
	catID = id;
	const Ref<CatData> cat = Player::instance().cats.getCat(id);
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(cat->catTypeID);
	evoType = type->next();
	TutorialMissionGuideButton::SetKey(*object(), type->baseType);
	showCat(currentCat, type);
	showCat(evolvedCat, evoType);
	// Works out both costs as well, so it has to come after evoType is set and before canBuy
	// below.
	setInfoForEvolve(evoType->rank);
	setParticleColors(evoType->grade);
	const bool canRise = canBuy() && cat->taskId == 0;
	upgradeButton->setWithinReach(canRise);
	upgradeMaxButton->setActive(canRise);
}

void UpgradeCatPopup::showCat(Ref<StoneCatCard> card, Ref<CatType> type) {
	card->setCatByType(type);
	card->getCat()->setState(CatState::Sitting);
}

void UpgradeCatPopup::setInfoForEvolve(Rank rank) {
	struct News {
		const char *next, *unlock;
	};
	// Indexed by the rank to be reached, less one: rank 2 takes the second entry, the trait.
	// rankText then gets 2 and 3, one more than the values of the old and the new rank. A rank
	// outside 1 to 4 makes at() throw.
	static constexpr std::array<News, 4> news{{{"menu_evolve_outfit", "menu_evolve_evolved"},
	                                           {"menu_evolve_trait", "menu_evolve_traitUnlock"},
	                                           {"menu_evolve_outfit", "menu_evolve_evolved"},
	                                           {"menu_evolve_secondSkill", "menu_evolve_skillUnlock"}}};
	const int step = static_cast<int>(rank);
	nextText->setText(text(news.at(step - 1).next));
	unlockText->setText(text(news.at(step - 1).unlock));
	rankText->setText(filled(text("menu_evolve_rank"), step, step + 1));

	// The price depends on the goal's grade and rank. Both fields must be filled before
	// enoughSouls and enoughGold compare them with what the player owns.
	const EvolveCost cost = EvolveCost::of(evoType->grade);
	goldCost = cost.GetRealGoldCost(rank);
	soulCost = cost.GetRealSoulCost(rank);
	matImg->setSprite(SpriteManager::instance().getReward(evoType->m_materialType));
	matImg->setEnabled(soulCost > 0);
	showCost(matCostText, soulCost, enoughSouls());
	showCost(m_goldText, goldCost, enoughGold());
}

void UpgradeCatPopup::setParticleColors(CatSettings::Grade grade) {
	for (const Ref<ParticleSystem>& particles : m_evolveParticles)
		particles->setStartColor(m_evolveColors.at(static_cast<std::size_t>(grade)));
}

bool UpgradeCatPopup::enoughSouls() const {
	return Player::instance().garrison.amount(evoType->m_materialType) >= soulCost;
}

bool UpgradeCatPopup::enoughGold() const { return Player::instance().garrison.Gold() >= goldCost; }

// Refuses in a fixed order: a busy hero, then one at the top rank, then a lack of means. If both
// currencies are short, the shop opens on embers, as gold is chosen just when the embers suffice.
void UpgradeCatPopup::upgradeButtonPressed() {
	if (m_isEvolving) return;
	const Ref<CatData> cat = Player::instance().cats.getCat(catID);
	if (cat->taskId != 0) return m_errorTooltip->showError(text("tooltip_error_herobusy"));
	if (cat->Evolution() == Rank::Epic) return m_errorTooltip->showError(text("tooltip_error_maxrank"));
	if (canBuy()) return UpgradeCat();
	CurrencyDisplay::GoToShop(enoughSouls() ? TabType::Gold : TabType::Embers, false);
}

void UpgradeCatPopup::maxUpgradeButtonPressed() {
	if (!m_isEvolving) m_upgradeCatMaxPopup->Show(evoType, this);
}

void UpgradeCatPopup::upgradeFromMaxPopup(int maxGoldCost, int maxSoulCost, Ref<CatType> maxType) {
	// From here on canBuy, rise and payMaterials deal with the whole climb, without knowing how
	// many ranks it has.
	goldCost = maxGoldCost;
	soulCost = maxSoulCost;
	evoType = maxType;
	showCat(evolvedCat, evoType);
	unlockText->setText(text("menu_evolve_evolved"));
	start(upgradeSoon());
}

Task UpgradeCatPopup::upgradeSoon() {
	co_await seconds(0.25);
	m_upgradeCatMaxPopup->Hide(true);
	upgradeButtonPressed();
}

void UpgradeCatPopup::UpgradeCat() {
	// Shuts out further presses and closing while the animation runs. Nothing is paid yet.
	m_isEvolving = true;
	setCatsMaterial(evolveMat);
	m_animator->setTrigger("Evolving");
}

void UpgradeCatPopup::lightUp() {
	SoundManager::instance().Play(acceptSound);
	start(glow());
}

Task UpgradeCatPopup::glow() {
	co_await shine(0, 1, 0.4);
	co_await seconds(1.5);
	co_await shine(1, 0, 0.75);
	m_animator->setTrigger("Evolved");
	setCatsMaterial({});
}

Task UpgradeCatPopup::shine(float from, float to, double duration) {
	// The share of time gone sets the light: 0.1 of 0.4 seconds from 0 to 1 gives 0.25. The loop
	// ends short of the last value, hence the line after it.
	for (double passed = 0; passed < duration; passed += Time::frame()) {
		evolveMat->setNumber("_colorSlider", lerp(from, to, static_cast<float>(passed / duration)));
		co_await nextFrame();
	}
	evolveMat->setNumber("_colorSlider", to);
}

void UpgradeCatPopup::setCatsMaterial(Ref<Material> material) {
	currentCat->getCat()->setMaterial(material);
	evolvedCat->getCat()->setMaterial(material);
}

void UpgradeCatPopup::acceptButtonPressed() {
	if (!canBuy()) return close(false); // spent elsewhere meanwhile
	SoundManager::instance().Play(clickSound);
	const Ref<CatData> cat = Player::instance().cats.getCat(catID);
	if (!Player::instance().tutManager.m_isTutorial)
		AnalyticsManager::LogFirebaseEvent("upgrade_cat", {{"cat_type", cat->catTypeID}});
	rise(*cat);
	Player::Save(false);
	close(true);
	AdsController::ShowInterstitial("EvolveCat");
}

// From rank 1 to 4, first is 2 and last is 4: the hero is put at rank 3, ranks 2 and 3 are
// announced, and the last step is left to Evolve. For a single step first equals last, and the
// loop does nothing.
void UpgradeCatPopup::rise(CatData& cat) const {
	// Ranks on the way count as reached, but only the last one as obtained.
	const int first = static_cast<int>(cat.Evolution()) + 1, last = static_cast<int>(evoType->rank);
	cat.catTypeID = CatType::idAt(evoType->baseType, static_cast<Rank>(last - 1));
	for (int rank = first; rank < last; ++rank) OnCatEvolved(static_cast<Rank>(rank));
	cat.Evolve();
	// Paid before the last rank is announced, so its listeners find the gold gone, while those of
	// the ranks on the way still see the full purse.
	payMaterials();
	OnCatEvolved(cat.Evolution());
	cat.outfit = evoType->GetCurrentEvolutionOutfit()->spritePackID;
}

void UpgradeCatPopup::payMaterials() const {
	GarrsionData& garrison = Player::instance().garrison;
	garrison.setGold(garrison.Gold() - goldCost);
	ZevUtil::subtractRewardMaterial(evoType->m_materialType, soulCost);
}

void UpgradeCatPopup::CloseButtonPressed() {
	if (m_isEvolving) return;
	SoundManager::instance().Play(declineSound);
	close(false);
}

void UpgradeCatPopup::close(bool upgraded) {
	Hide();
	OnPopupClosed(upgraded);
}

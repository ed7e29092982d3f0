/*
 * Show notes the hero, whether its type is new and whether the box can be bought again; open then
 * starts the coroutine that reveals all this step by step. Closing puts the buttons away and may
 * ask for a rating or show an advertisement. Only when the box is gone is the hero announced to
 * the rest of the game. The count of boxes lives in LikeTheGamePopup and outlasts each popup.
 */
#include "shop/purchase/PopupPurchaseCompleteContract.h"

#include "avatar/pictures/CatScreenShot.h"
#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "heroes/view/StoneCatCard.h"
#include "online/rating/LikeTheGamePopup.h"
#include "quests/results/NextStoryQuestPopup.h"
#include "shop/ShopDatabase.h"
#include "shop/ads/AdsController.h"

LISTED(PopupPurchaseCompleteContract)

namespace {
constexpr double untilTheHeroIsSeen = 0.5;
constexpr int boxesBetweenQuestions = 8;

Ref<CatType> typeOf(const CatData& hero) { return CatTypeDatabase::instance().getCatType(hero.catTypeID); }
} // namespace

void PopupPurchaseCompleteContract::Show(const ShopItem& item, Ref<CatData> hero) {
	Window::Show();
	m_hero = hero;
	// New goes by the base type, so a variant counts as new when its base type is on the list.
	m_newCat = std::ranges::count(Player::instance().notifManager.getNewCats(), typeOf(*hero)->baseType) > 0;
	const bool isOnSale = item.tabType == TabType::Cats && item.catID.empty();
	// Another is offered only for an item of the cats' tab that names no hero, and not during the
	// tutorial. Elsewhere m_contract stays empty, and with it the button stays away.
	if (isOnSale && !Player::instance().tutManager.m_isTutorial) m_contract = ShopDatabase::GetItemByID(item.id());
}

void PopupPurchaseCompleteContract::BuyAnother() {
	if (!m_buyMoreButton->shown() || !isOnTop()) return;
	if (!m_contract->canAfford()) return GlobalErrorTooltipManager::instance().showTooltip(m_contract->getShortage());
	// This box closes before the next is bought or room is offered; only a shortage leaves it
	// open.
	Close();
	if (m_contract->lacksRoom()) {
		Log::info("popupPurchasecompletetcontract MAX CAT LIMIT");
		return lazy<BuyIceboxLimitPopup>()->Show();
	}
	m_contract->Buy();
}

void PopupPurchaseCompleteContract::open() { start(playGetCat()); }

void PopupPurchaseCompleteContract::Close() {
	m_buyMoreButton->setActive(false);
	m_catPic->ButtonNotActive();
	vanish();
	askOrAdvertise();
	NextStoryQuestPopup::StaticShow(); // a new level's prize comes before any question
}

void PopupPurchaseCompleteContract::closed() {
	// Without a hero, as when the box closes before Show, there is nobody to announce.
	if (m_hero) Player::instance().cats.CatAdded(m_hero->id);
}

Task PopupPurchaseCompleteContract::playGetCat() {
	static constexpr std::array grades{"game_common", "game_rare", "game_mythic"};
	// The grade serves as index for the text, the sound and the feast, so these must be in the
	// order of the grades.
	const auto grade = static_cast<std::size_t>(typeOf(*m_hero)->grade);
	co_await until([this] { return m_catCard->object()->shown(); }, untilTheHeroIsSeen);
	m_catCard->setCat(m_hero->id);
	m_gradeText->setText(ReadXML::getString(ReadXML::Game, grades.at(grade)));
	m_newCatNotif->setActive(m_newCat);
	SoundManager::instance().Play(getCatSounds.at(grade));
	// Grade 0 lights nothing and grade 2 the first two, but never more than there are.
	for (std::size_t i = 0; i < std::min(grade, m_feast.size()); ++i) m_feast[i]->setActive(true);
	co_await seconds(untilTheHeroIsSeen);
	m_catCard->playWin();
	// The offer waits until the card has been revealed, so that it doesn't spoil the surprise.
	if (m_contract) ShowBuyMoreButton();
	if (!Player::instance().tutManager.m_isTutorial) m_catPic->ButtonActive(m_hero->Name());
}

void PopupPurchaseCompleteContract::ShowBuyMoreButton() {
	m_buyMoreButton->setActive(true);
	m_buyMoreButtonCurrency->setSprite(SpriteManager::instance().getReward(m_contract->shownPrice().first));
	m_buyMoreButtonText->setText(m_contract->priceText());
	ColorManager::showPrice(*m_buyMoreButtonText, m_contract->canAfford());
}

// Every ninth box is a moment to ask for the player's opinion, if it was a happy one and there is a page for it, or
// else for a break.
void PopupPurchaseCompleteContract::askOrAdvertise() const {
	int& boxes = LikeTheGamePopup::m_shouldShowLikeTheGamePopupCount;
	// Reads the permission and grants it again at once, so a refusal holds for one box only.
	const bool mayInterrupt = std::exchange(LikeTheGamePopup::m_shouldShowLikeTheGamePopup, true);
	const bool isDue = mayInterrupt && boxes > boxesBetweenQuestions;
	// After a question the count is 1 and grows by one with each box, so it reads 9 at the ninth,
	// the first above 8. If that box may not interrupt, the count goes on to 10 and the next one
	// is due.
	boxes = isDue ? 1 : boxes + 1;
	if (!isDue) return;
	const CatSettings::Grade grade = typeOf(*m_hero)->grade;
	Player& player = Player::instance();
	const bool canRate = !GarrisonSettings::platformSettings().m_ratingPage.empty();
	if (canRate && player.m_ratedTheGame <= 0 && grade == CatSettings::Grade::Mythic) {
		// Noted and saved before the popup opens, so that the player isn't asked again even if the
		// question goes unanswered.
		player.m_ratedTheGame = 1;
		Player::Save(false);
		lazy<LikeTheGamePopup>()->Show();
	} else if (m_newCat || grade == CatSettings::Grade::Common) {
		// A new hero goes before its grade, so a new common one counts as "NewCat". A rare one
		// that isn't new passes without a break.
		AdsController::ShowInterstitial(m_newCat ? "NewCat" : "CommonBox");
	}
}

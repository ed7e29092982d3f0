/*
 * Fills the player's page from the save each time it is shown: avatar, quotes, progress, level and
 * heroes. If the portrait's file shows another look than the avatar has now, a task takes a new
 * one while the page is open. Edited quotes go to the player's data at once and are saved when the
 * page is hidden or left for the editor.
 */
#include "avatar/profile/PlayerProfile.h"

#include "avatar/pictures/CaptureScreenshot.h"
#include "avatar/pictures/LoadPicture.h"
#include "avatar/pictures/Portrait.h"
#include "avatar/profile/LevelUpRewardPopup.h"
#include "avatar/profile/QuestsByLevel.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/ZevrinJSON.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/tooltips/TooltipTrigger.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/QuestTypeDatabase.h"

LISTED(PlayerProfile)

void PlayerProfile::Show() {
	Window::Show();
	Player& player = Player::instance();
	m_newStoryNotif->setActive(player.notifManager.checkNewStoryQuest());
	m_customizeNotif->setActive(player.notifManager.partsUnlocked());
	m_playerCat->setSavedCat();
	m_playerCatName->setText(player.m_playerCatManager.getCatName());
	const PlayerCatManager::Quotes quotes = player.m_playerCatManager.getQuotes();
	// The quotes are matched to the fields by index, so there may not be more fields than quotes;
	// at() would throw.
	for (std::size_t i = 0; i < m_quotes.size(); ++i) m_quotes[i]->setText(quotes.at(i));
	setStats();
	setLevel();
	setPortraits();
	// The picture is taken in a task, since the avatar needs time before it can be captured.
	if (!Portrait::showsSavedLook()) start(sitForPortrait());
}

void PlayerProfile::Hide() {
	Window::Hide();
	Player::Save(false);
}

void PlayerProfile::goToCustomize() {
	// Saves first, since the player goes on to another scene.
	Player::Save(false);
	ZevUtil::LoadScene("CreateCatScene");
}

void PlayerProfile::setPlayerQuotes() {
	PlayerCatManager::Quotes quotes;
	for (std::size_t i = 0; i < m_quotes.size(); ++i) {
		// The reference leads into the array, so a default put in below is stored as well as
		// shown.
		std::string& quote = quotes.at(i) = m_quotes[i]->text();
		if (!ZevrinJSON::ValidateInputString(quote))
			quote = ReadXML::getString(ReadXML::Game, joined("profile_defQuote", i));
		// Written back so that the field shows what is stored, including a default.
		m_quotes[i]->setText(quote);
	}
	Player::instance().m_playerCatManager.setQuotes(quotes);
}

void PlayerProfile::setStats() {
	constexpr int questsForFullMedal = 15000;
	const int chapters = QuestTypeDatabase::getStoryQuestCount(), quests = QuestsByLevel::questsBroughtHome();
	const int story = std::min(Player::instance().QuestM.m_currentStoryIndex, chapters); // it stays at the last one
	const int met = ZevUtil::getCollectedUniqueCats(), heroes = ZevUtil::getTotalCats();
	showProgress(m_storyProgress, joined(story), story, chapters);
	showProgress(m_collectionProgress, joined(met, "/", heroes), met, heroes);
	showProgress(m_questProgress, ZevUtil::displayNumber(quests), quests, questsForFullMedal);
	m_questsByLevel->setInteractable(QuestsByLevel::tellsSomething());

	static constexpr std::array guilds{Guild::Mighty, Guild::Whiskers, Guild::Zen};
	// The order of the guilds must match that of the labels in m_reputationLevels.
	for (std::size_t i = 0; i < guilds.size(); ++i)
		m_reputationLevels.at(i)->setText(joined(ZevUtil::GetRepLevel(guilds[i])));
}

void PlayerProfile::setLevel() {
	const GarrsionData& garrison = Player::instance().garrison;
	m_level->setText(joined(garrison.Level()));
	m_tooltipTrigger->triggerString = joined(filled(ReadXML::getString(ReadXML::Game, "menu_level"), garrison.Level()),
	                                         "\n<color=#B600C1>", LevelUpRewardPopup::experience(), "</color>");
}

// The list's one page holds as many as there is room for.
void PlayerProfile::setPortraits() {
	m_portraits->show<Image>(Player::instance().cats.getActiveCats(), [](Image& portrait, Ref<CatData> hero) {
		CatTypeDatabase::instance().AssignPortrait(hero->getOutfit(), &portrait);
	});
}

// Takes the picture of an avatar that the editor has never portrayed: a new player's, or one from another computer.
Task PlayerProfile::sitForPortrait() {
	constexpr double untilDressed = 1, longestBlink = 0.3;
	co_await seconds(untilDressed);
	// Goes on as soon as the eyes have no sprite, and after 0.3 seconds at the latest.
	co_await until([this] { return !m_playerCat->m_limbs.eyes->sprite(); }, longestBlink);
	// The page may have been closed or covered during the wait, and then no picture is taken. The
	// look isn't noted either, so the next Show tries again.
	if (!isOnTop() || !CaptureScreenshot::savePic(m_portraitFrame->Capture(), ScreenShotType::PlayerProfile)) co_return;
	// Must come after the file is written and before load(), which shows no portrait while the
	// noted look differs from the avatar's.
	Portrait::noteSavedLook();
	m_profilePicture->load();
}

void PlayerProfile::showProgress(const Progress& progress, const std::string& figure, int done, int all) const {
	progress.text->setText(figure);
	// Both numbers are cast first, since whole numbers would divide to 0 until the goal is
	// reached.
	progress.medal->setSprite(getProgressSprite(static_cast<float>(done) / static_cast<float>(all)));
}

// Picks the low, middle or full medal, so three sprites are needed. For quests, 12 000 of 15 000
// gives 0.8 and the middle one, while 14 900 gives 0.993 and already the full one. A ratio above 1
// stays at full.
Ref<Sprite> PlayerProfile::getProgressSprite(float ratio) const {
	return m_progressSprites.at(ratio >= 0.99f ? 2 : ratio >= 0.66f ? 1 : 0);
}

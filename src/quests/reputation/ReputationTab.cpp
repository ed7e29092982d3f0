/*
 * Runs one guild's tab, where a single green button takes the player through the steps: handing in
 * tokens, starting the chest, paying to end the wait and claiming. What a press does follows from
 * the state read from GuildStanding at that moment, not from how the button looks. UpdateTab()
 * redraws the tab at once, whereas handing in tokens refreshes the counts and the button and
 * leaves the bar to the animation of FillBar().
 */
#include "quests/reputation/ReputationTab.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/CountdownLabel.h"
#include "quests/reputation/InstantReputationPopup.h"
#include "quests/reputation/ReputationLevelInfoPopup.h"
#include "quests/reputation/ReputationMenu.h"
#include "quests/reputation/ReputationSettings.h"

LISTED(ReputationTab)

namespace {
constexpr double sparkSeconds = 0.7, fillSeconds = 0.6;

const char* buttonTextId(GuildStanding::State state) {
	using enum GuildStanding::State;
	// Crafting falls to the last text too, but showStep() leaves the button blank in that state.
	return state == Default ? "button_turnIn" : state == CanCraft ? "button_craft" : "button_claim";
}

std::string quoteEnding(GuildStanding::State state) {
	using enum GuildStanding::State;
	if (state == Default) return joined(Random::shared().range(1, 3));
	return state == CanCraft ? "Craft" : state == Crafting ? "Wait" : "Fin";
}
} // namespace

void ReputationTab::Show() {
	Menu::Show();
	UpdateTab();
}

void ReputationTab::GreenButtonPressed() {
	SoundManager::instance().Play(m_clickSound);
	switch (standing().state()) {
	case GuildStanding::State::Default:
		return TurnInTokens();
	case GuildStanding::State::CanCraft:
		return standing().startOpening() ? UpdateTab() : complain("tooltip_error_repChestBusy");
	case GuildStanding::State::Crafting:
		return lazy<InstantReputationPopup>()->Show(m_guild, {this, &ReputationTab::UpdateTab});
	case GuildStanding::State::CanCollect:
		SoundManager::instance().Play(m_claimSound);
		return object()->findAbove<ReputationMenu>()->CollectReward(m_guild);
	}
}

void ReputationTab::giveFreeReward() {
	GuildStanding::takeGift();
	showTokens();
	// The new tokens may bring the green button within reach; the bar stays, as no experience was
	// added.
	showStep();
	SoundManager::instance().Play(m_claimSound);
}

void ReputationTab::openInfo() { lazy<ReputationLevelInfoPopup>()->Show(m_guild); }

std::string ReputationTab::getLevelText(Guild guild) {
	return filled(ReadXML::getString(ReadXML::Game, "menu_level"), GuildStanding(guild).shownLevel());
}

void ReputationTab::UpdateTab() {
	// A stopped FillBar() doesn't reach its own last lines, so its spark and flash are cleared
	// here.
	stopTasks();
	m_xpFillParticle->stop();
	m_flash->setAlpha(0);
	m_expBar->setValue(expShare());
	m_levelText->setText(getLevelText(m_guild));
	updateExpText();
	showTokens();
	showStep();
}

void ReputationTab::showTokens() {
	m_tokenText->setText(joined(ZevUtil::GetRepTokens(m_guild), " / ", ReputationSettings::instance().m_maxRepTokens));
	m_boughtTokensDisplayText->setText(ZevUtil::displayNumber(ZevUtil::GetBoughtRepTokens(m_guild)));
	if (m_freeTokensButton) m_freeTokensButton->setActive(GuildStanding::isGiftWaiting());
}

void ReputationTab::showStep() {
	const GuildStanding::State state = standing().state();
	const bool isWaiting = state == GuildStanding::State::Crafting;
	m_greenButton->setWithinReach(standing().canGoOn());
	m_buttonImage->setSprite(isWaiting ? m_hurrySprite : m_goOnSprite);
	m_buttonGems->setActive(isWaiting);
	m_greenButtonText->setText(isWaiting ? "" : ReadXML::getString(ReadXML::Game, buttonTextId(state)));
	// The end of the countdown redraws the tab, which turns the button from hurrying to claiming.
	if (isWaiting) m_timeText->follow(GuildStanding::chestTimeLeft, {this, &ReputationTab::UpdateTab});
	updateGuildLeaderQuote();
}

void ReputationTab::updateExpText() { m_expText->setText(joined(standing().exp(), " / ", standing().requiredExp())); }

void ReputationTab::updateGuildLeaderQuote() {
	const std::string id = joined("menu_rep_", m_guild, "_quote", quoteEnding(standing().state()));
	m_guildLeaderText->setText(ReadXML::getString(ReadXML::Game, id));
}

float ReputationTab::expShare() const {
	// Once the chest is earned the bar is full, whatever the experience says.
	if (standing().state() != GuildStanding::State::Default) return 1;
	return static_cast<float>(standing().exp()) / static_cast<float>(standing().requiredExp());
}

void ReputationTab::TurnInTokens() {
	if (!standing().TurnInTokens()) return complain("tooltip_error_noTokens");
	SoundManager::instance().Play(m_turnInSound);
	showTokens();
	showStep();
	// Ends a fill that is still running, or two tasks would move the same bar.
	stopTasks();
	start(FillBar());
}

void ReputationTab::complain(const char* textId) {
	m_errorBubble->showError(ReadXML::getString(ReadXML::Game, textId));
}

Task ReputationTab::FlyToBar() {
	const Ref<Object> spark = m_xpFillParticle->object();
	spark->setPosition(m_xpParticleStart->position());
	m_xpFillParticle->restart();
	for (double time = 0; time < sparkSeconds; time += Time::frame()) {
		const auto way = static_cast<float>(time / sparkSeconds);
		spark->setPosition(lerp(m_xpParticleStart->position(), m_xpParticleEnd->position(), way));
		co_await nextFrame();
	}
	m_xpFillParticle->stop();
}

Task ReputationTab::FillBar() {
	co_await FlyToBar();
	// The number waits for the spark to land, though the tokens were taken before it flew.
	updateExpText();
	// Starts from where the bar stands, which after an interrupted fill may be between two values.
	// From 40 to 70 points of 100 it moves from 0.4 to 0.7.
	const float from = m_expBar->value(), to = expShare();
	for (double time = 0; time < fillSeconds; time += Time::frame()) {
		const auto way = static_cast<float>(time / fillSeconds);
		m_expBar->setValue(lerp(from, to, m_expGainSpeed(way)));
		m_flash->setAlpha(clamp01(m_xpColorCurve(way)));
		co_await nextFrame();
	}
	// The loop ends before the way reaches 1, so the exact end is set here.
	m_expBar->setValue(to);
	m_flash->setAlpha(0);
	m_levelText->setText(getLevelText(m_guild));
	// In this state the bar still wants tokens, so there is no new level to celebrate.
	if (standing().state() == GuildStanding::State::Default) co_return;
	m_levelUpParticle->restart();
	SoundManager::instance().Play(m_levelUpSound);
}

/*
 * Shows the garrison's level and animates its experience bar when the player's garrison reports a
 * gain. All animations go through Run, which stops the one under way; the next starts from
 * wherever the bar stands.
 */
#include "hall/screen/GuildRankDisplay.h"

#include "core/Player.h"
#include "engine/base/Curve.h"
#include "engine/scene/Time.h"
#include "services/AnalyticsManager.h"

LISTED(GuildRankDisplay)

namespace {
constexpr float duration = 0.3f;

const GarrsionData& garrison() { return Player::instance().garrison; }
} // namespace

void GuildRankDisplay::created() { Player::bind(this, &GuildRankDisplay::bindToPlayer); }

void GuildRankDisplay::bindToPlayer() {
	Player::instance().garrison.OnExpGained.add(this, &GuildRankDisplay::ExpGained);
	Player::instance().garrison.OnLevelUp.add(this, &GuildRankDisplay::LevelUp);
	// An animation still running would overwrite the values that enabled sets for this player.
	if (m_filling) m_filling->stop();
	enabled();
}

void GuildRankDisplay::enabled() {
	levelText->setText(joined(garrison().Level()));
	expBar->setValue(garrison().ExpProgression());
}

// Experience may arrive while the bar is still on its way to a new level.
void GuildRankDisplay::ExpGained() {
	// The label changes only in the middle of FillToNextLevel. While it shows the old level, the
	// bar must first run to its end again.
	const bool showsTheLevel = levelText->text() == joined(garrison().Level());
	Run(showsTheLevel ? Fill(garrison().ExpProgression(), duration) : FillToNextLevel());
}

void GuildRankDisplay::LevelUp() {
	AnalyticsManager::LogFirebaseEvent("guild_level", {{"level", garrison().Level()}});
	Run(FillToNextLevel());
}

void GuildRankDisplay::Run(Task animation) {
	// Nothing is lost: enabled sets label and bar when the display returns.
	if (!isLive()) return;
	if (m_filling) m_filling->stop();
	m_filling = start(std::move(animation));
}

Task GuildRankDisplay::Fill(float to, float seconds) {
	const Curve expGainSpeed;
	const float from = expBar->value();
	// With zero seconds the loop is skipped, so nothing is divided by zero, and the bar goes
	// straight to its goal.
	for (float time = 0; time < seconds; time += static_cast<float>(Time::frame())) {
		expBar->setValue(lerp(from, to, expGainSpeed(time / seconds)));
		co_await nextFrame();
	}
	expBar->setValue(to);
}

// In the same time altogether, however far it is on either side of the new level.
Task GuildRankDisplay::FillToNextLevel() {
	const float before = 1 - expBar->value(), after = garrison().ExpProgression();
	// From 0.8 to 0.6 of the next level, before is 0.2 and part 0.25: 0.075 seconds to the end,
	// then 0.225 for the rest.
	const float part = before + after > 0 ? before / (before + after) : 0;
	co_await Fill(1, duration * part);
	levelText->setText(joined(garrison().Level()));
	expBar->setValue(0);
	co_await Fill(after, duration * (1 - part));
}

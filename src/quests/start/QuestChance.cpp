/*
 * Shows a party's chance as a number that runs to its new value, above the shares that make it up.
 * The show method sets the share lines at once, then starts a task that calls write frame by
 * frame. What write keeps in m_shown is where the next run starts, even if this one is cut short.
 */
#include "quests/start/QuestChance.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Curve.h"
#include "engine/scene/Time.h"
#include "frame/display/HSBColor.h"

LISTED(QuestChance)

namespace {
void writeShare(Label& label, const char* text, float percent, bool isShown, int most = 0) {
	label.object()->setActive(isShown);
	label.setText(filled(ReadXML::getString(ReadXML::Game, text), static_cast<int>(percent), most));
}
} // namespace

void QuestChance::show(const PartyEvaluation& numbers) {
	const PartyEvaluation::Shares& shares = numbers.shares;
	// Skills and levels are each shown with half of what the base leaves open: a base of 40 gives
	// 30. From a base of 99 on this is 0, which hides the share lines.
	const int most = (100 - static_cast<int>(shares.base)) / 2;
	const bool isUpToParty = most > 0; // stories and lessons are sure without it
	const bool isUpToTraits = shares.traits > 0 && shares.base + shares.skills + shares.levels == 0;
	writeShare(*m_base, "menu_qb_shareBase", shares.base, isUpToParty && !isUpToTraits);
	writeShare(*m_skills, "menu_qb_shareSkills", shares.skills, isUpToParty && !isUpToTraits, most);
	writeShare(*m_levels, "menu_qb_shareLevels", shares.levels, isUpToParty && !isUpToTraits, most);
	writeShare(*m_traits, "menu_qb_shareTraits", shares.traits, isUpToParty && shares.traits > 0);

	// A run still under way has to end first, or two tasks would write to the same bar.
	stopTasks();
	start(amountOverTimer(m_shown, numbers.succesRate));
}

Task QuestChance::amountOverTimer(int from, int to) {
	const Curve ease;
	for (float elapsed = 0; elapsed < m_changeDur; elapsed += static_cast<float>(Time::frame())) {
		write(static_cast<float>(from) + static_cast<float>(to - from) * ease(elapsed / m_changeDur));
		co_await nextFrame();
	}
	// The loop ends without writing the exact target, so it is written here; with a duration of 0
	// this is the one write.
	write(static_cast<float>(to));
}

void QuestChance::write(float percent) {
	m_shown = static_cast<int>(percent);
	const char* text = m_shown == PartyEvaluation::bestChance ? "menu_qb_chanceBest" : "menu_qb_chance";
	m_bar->UpdateBar(percent / 100, filled(ReadXML::getString(ReadXML::Game, text), m_shown));
	m_fill->setColor(HSBColor::Lerp(HSBColor(m_hopeless), HSBColor(m_certain), percent / 100).ToColor());
}

/*
 * Animates the experience bar of a hero's card through as many levels as the added experience
 * covers. The fills are worked out before the run, and a coroutine then plays them one by one.
 * Setting another hero on the card ends the run.
 */
#include "quests/widgets/QuestSmallCatCard.h"

#include "engine/base/Curve.h"
#include "engine/scene/Time.h"
#include "frame/sound/SoundManager.h"

LISTED(QuestSmallCatCard)

namespace {
// How far the experience fills the bar of each level from this one on. All but the last are 1 or more.
std::vector<float> levelFills(int level, float experience) {
	const CatSettings& settings = CatSettings::instance();
	std::vector<float> fills;
	// Experience of 250, with 100 needed and then 200, gives 2.5 and 0.75: one level fills up, the
	// next stops at three quarters.
	for (; level < settings.maxLevel && experience >= 0; ++level) {
		const auto needed = static_cast<float>(settings.expForNextLevel(level));
		fills.push_back(experience / needed);
		experience -= needed;
	}
	return fills;
}
} // namespace

void QuestSmallCatCard::setCat(int id) {
	// A run that went on would write the former hero's progress over the new one.
	stopTasks();
	m_expBarColorTween->Stop();
	m_expBarColorTween->SetToMinVal();
	StoneCatCard::setCat(id);
}

void QuestSmallCatCard::ExperienceBarAnim(float from, const CatData& hero, float fakeExp, float changeDur) {
	start(barAnim(hero.Level(), from, changeDur, levelFills(hero.Level(), static_cast<float>(hero.Exp()) + fakeExp)));
}

Task QuestSmallCatCard::barAnim(int level, float from, float changeDur, std::vector<float> fills) {
	const Curve ease;
	m_expBarColorTween->Play();
	for (const float fill : fills) {
		const float to = std::min(fill, 1.f);
		for (float elapsed = 0; elapsed < changeDur; elapsed += static_cast<float>(Time::frame())) {
			showProgress(std::lerp(from, to, ease(elapsed / changeDur)));
			co_await nextFrame();
		}
		showProgress(to);
		if (fill < 1) break;
		from = 0;
		showLevel(++level, 0);
		playWin();
		levelupParticle->play();
		SoundManager::instance().PlaySolo(levelupSound);
	}
	m_expBarColorTween->PlayFlipped();
}

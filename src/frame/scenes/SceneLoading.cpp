/*
 * Covers the change from one scene to the next. Show raises the screen, begins the load and starts
 * Load, which moves the bar, lets the scene activate, and then calls Hide and the callback.
 * CreepForward moves the same bar until a load is under way, and Fade runs beside both and
 * switches m_parent off at the end. Each kind of task is held in its own field, so that a later
 * call can stop it.
 */
#include "frame/scenes/SceneLoading.h"

#include "core/scenes/SceneChangeEventManager.h"
#include "engine/scene/Time.h"
#include "frame/display/DarkmodeController.h"
#include "frame/popups/MessagePopup.h"

#include <cmath>

LISTED(SceneLoading)

namespace {
constexpr float shownAlpha = 0.78f;
constexpr double shortestStay = 0.5; // so that a quick load doesn't flicker
} // namespace

void SceneLoading::created() {
	Persistent::created();
	SceneChangeEventManager::OnSceneWanted.add(this, &SceneLoading::Show);
}

void SceneLoading::Show(const std::string& sceneName, Action<> callback) {
	m_fillImage->setAlpha(DarkmodeController::darkModeOn() ? 0.8f : 1);
	ShowLoadingEarly();
	// The earlier Load would otherwise go on moving the bar and call its own callback.
	if (m_loading) m_loading->stop();
	m_load = Scenes::load(sceneName);
	if (!m_load) {
		// Takes the screen away again, so that the message appears over the present scene.
		Hide();
		return m_damagePopup->Show();
	}
	SceneChangeEventManager::instance().onSceneChanged();
	m_loading = start(Load(m_load, callback));
}

void SceneLoading::ShowLoadingEarly() {
	m_parent->setActive(true);
	m_logo->setActive(true);
	fadeTo(shownAlpha);
	if (!m_creeping) m_creeping = start(CreepForward());
}

void SceneLoading::Hide() {
	if (m_creeping) m_creeping->stop();
	// With the logo off and m_parent still on, isFadingAway is true until the fade ends.
	m_logo->setActive(false);
	showProgress(0);
	fadeTo(0);
}

Task SceneLoading::Load(Ref<SceneLoad> load, Action<> callback) {
	load->setMayActivate(false);
	for (double time = 0; !load->done(); time += Time::unscaledFrame()) {
		// Grows from 0 to 1 over shortestStay: after 0.25 seconds it is 0.5.
		const float way = std::min(1.f, static_cast<float>(time / shortestStay));
		// The larger value counts, so the bar never falls back behind what CreepForward had
		// reached.
		showProgress(std::max(way, m_bar->value()));
		// The scene is held back until the half second is over, even if it is ready sooner.
		load->setMayActivate(way >= 1);
		co_await nextFrame();
	}
	Hide(); // first, since the callback may ask for the next scene
	callback();
}

// Something moves from the first moment on, though nobody knows yet how long it will take.
Task SceneLoading::CreepForward() {
	for (double time = 0; time < 10 && !isLoading(); time += Time::unscaledFrame()) {
		// After 2 seconds this is 0.05, and it stays below 0.17, which leaves most of the bar to
		// the load.
		showProgress(0.02f + 0.015f * static_cast<float>(time));
		co_await nextFrame();
	}
}

void SceneLoading::showProgress(float share) {
	m_bar->setValue(share);
	m_percentText->setText(joined(std::lround(100 * m_bar->value()), "%"));
}

void SceneLoading::fadeTo(float alpha) {
	// A fade to 0 that was still running would switch m_parent off under a screen that has just
	// been shown again.
	if (m_fading) m_fading->stop();
	m_fading = start(Fade(alpha));
}

Task SceneLoading::Fade(float targetAlpha) {
	constexpr float fadeRate = 8;
	// The steps shrink as the target comes near, so it ends within 0.1 of it instead of waiting
	// for an exact match.
	while (std::abs(m_fade->alpha() - targetAlpha) > 0.1f) {
		// A frame of an eighth of a second or longer gives 1 and lands on the target at once,
		// without overshooting.
		const float share = clamp01(fadeRate * static_cast<float>(Time::unscaledFrame()));
		m_fade->setAlpha(lerp(m_fade->alpha(), targetAlpha, share));
		co_await nextFrame();
	}
	if (targetAlpha == 0) m_parent->setActive(false);
}

#pragma once

#include "engine/assets/Lazy.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "engine/scene/Persistent.h"
#include "engine/scene/Scenes.h"

class MessagePopup;

// The screen between two scenes: the logo, a bar and a backdrop that fades. Every scene comes through it, by way of
// ZevUtil::LoadScene.
class SceneLoading : public Persistent<SceneLoading> {
public:
	// The callback follows when the new scene is there. One that can't be read is told to the player, and the present
	// one stays.
	void Show(const std::string& sceneName, Action<> callback = {});
	// Shows the screen at once, for callers that have something to prepare before they load the scene.
	void ShowLoadingEarly();
	void Hide();

	bool isLoading() const { return m_load && !m_load->done(); }
	// Whether anything of it can be seen, and whether the new scene shows through already, with all that it opens with.
	bool isShown() const { return m_parent->active(); }
	bool isFadingAway() const { return isShown() && !m_logo->active(); }

private:
	void created() override;
	Task Load(Ref<SceneLoad> load, Action<> callback);
	Task CreepForward();
	Task Fade(float targetAlpha);
	void fadeTo(float alpha);
	void showProgress(float share);

	Ref<Object> m_parent, m_logo;
	Ref<Slider> m_bar;
	Ref<Image> m_fillImage, m_fade;
	Ref<Label> m_percentText;
	Lazy<MessagePopup> m_damagePopup;

	Ref<SceneLoad> m_load;
	Ref<RunningTask> m_loading, m_creeping, m_fading;

	FIELDS(SceneLoading, m_parent, m_logo, m_bar, m_fillImage, m_fade, m_percentText, m_damagePopup)
};

#pragma once

#include "engine/interface/Label.h"

class CatTypeLoader;
class Loader;

// The title: its buttons once there is something to press, and hints while the player has to wait.
class StartLoading : public Component {
public:
	// Names the present language, and begins the hints anew in it.
	void read();
	void showButtons();
	void hideButtons();

private:
	void created() override;
	void started() override;
	void showFormerGames();
	Task randomHints();

	Ref<Loader> m_loader;
	Ref<CatTypeLoader> m_catTypeLoader;
	Ref<Object> m_buttons, m_waiting, m_formerGames;
	Ref<Label> m_hintText, m_languageName;
	Ref<RunningTask> m_rotation;

	FIELDS(StartLoading, m_loader, m_catTypeLoader, m_buttons, m_waiting, m_hintText, m_languageName, m_formerGames)
	OPERATIONS(StartLoading, hideButtons)
};

#pragma once

#include "engine/interface/Button.h"
#include "engine/scene/Calls.h"

// What the escape key does: it asks before the game is left, or goes back from wherever the player is.
class BackButton : public Component {
public:
	// Screens that cover the main one say so while they are open.
	static void setMainMenuBool(bool set);

	void backClicked();
	void clickBack();

private:
	void created() override { s_instance = this; }
	void update() override;

	Ref<Button> m_button; // goes back, where the scene has a button for that
	Ref<Object> m_obj;    // else whatever lies in front at this place is pressed
	Calls m_exitPopup;
	bool m_isMainMenu = true;

	static inline Ref<BackButton> s_instance;

	FIELDS(BackButton, m_button, m_obj, m_exitPopup, m_isMainMenu)
	OPERATIONS(BackButton, backClicked, clickBack)
};

#pragma once

#include "online/saves/SaveChooser.h"

// Looks at the copy with which the server has answered an upload, as soon as the player rests in the hall, with nothing
// open. One that the player has turned down, in whichever window, is not offered again.
class GameSceneServerSaveChecker : public Component {
private:
	void started() override { start(watch()); }
	Task watch();
	void CompareWithServerSave(const std::string& copy);

	Lazy<SaveChooser> m_chooser;

	FIELDS(GameSceneServerSaveChecker, m_chooser)
};

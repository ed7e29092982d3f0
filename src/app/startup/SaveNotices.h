#pragma once

#include "engine/interface/Label.h"
#include "engine/scene/Persistent.h"

class DamagedSavePopup;

// Tells the player, in whatever scene, when something is wrong with the saved game: it was damaged, it can't be loaded,
// or it can't be written. It is the first thing in the first scene, so that a damaged game is recovered before anything
// reads or writes the preferences.
class SaveNotices : public Persistent<SaveNotices> {
private:
	void created() override;
	void started() override { tellOfDamage(); }
	void tellOfDamage();
	void tellOfSaving();
	Task retryUntilSavingWorks();

	Ref<DamagedSavePopup> m_damagePopup;
	Ref<Object> m_failingBanner, m_workingBanner;
	Ref<Label> m_failingText;
	Ref<RunningTask> m_retrying;

	FIELDS(SaveNotices, m_damagePopup, m_failingBanner, m_workingBanner, m_failingText)
};

#pragma once

#include "engine/interface/Label.h"

class CatType;

// The main screen's way into the book. It says how many of all heroes the player has met, and marks new ones.
class LoadCatDex : public Component {
public:
	void OpenDex();

private:
	void started() override;
	void bindToPlayer();
	void CatCollected(Ref<CatType>) { checkIfShowNotif(); }
	void checkIfShowNotif();

	Ref<Object> m_notif;
	Ref<Label> m_catAmount;

	FIELDS(LoadCatDex, m_notif, m_catAmount)
	OPERATIONS(LoadCatDex, OpenDex)
};

#pragma once

#include "frame/screens/Window.h"

#include <vector>

// Lets those take turns that want the player's first look at the hall, once in each run of the game. Their order is
// the scene's, and the queue ends with the scene.
class PopupFlowManager : public Component {
public:
	// What a participant does on its turn. It subscribes as it is created, and goes by the name of its class.
	template<class T> void AddListener(T* participant, void (T::*showAction)()) {
		AddListener(typeName<T>(), {participant, showAction});
	}
	// Every participant passes its turn on: when its window has closed, or at once when it had nothing to show. One
	// that doesn't ends the queue.
	void NextPopup(bool showedLastPopup);
	// Passes the turn on when the player is back in the hall, from the participant's window and all that it has led to.
	void NextPopupInHall() { start(WaitForReturn()); }

private:
	struct PopupFlowData {
		std::string typeID;
		bool noPopupsBefore = false; // it is passed over when the player has seen another one
		Action<> showAction;

		FIELDS(PopupFlowData, typeID, noPopupsBefore)
	};
	void AddListener(std::string_view type, Action<> showAction);
	void started() override;
	void bindToPlayer();
	void FirstPopup() { start(WaitForHall()); }
	Task WaitForHall();
	Task WaitForReturn();

	std::vector<PopupFlowData> m_popupFlowData;
	int m_index = -1;
	bool m_hasShownPopup = false;

	FIELDS(PopupFlowManager, m_popupFlowData)
};

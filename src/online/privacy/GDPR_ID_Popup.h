#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Lists the ids under which the player is known, to be copied for a request, and takes the player's consent back.
class GDPR_ID_Popup : public Window {
public:
	void Show() override;
	void CopyClipboard();
	// Ends the game; its next start asks again.
	void withdrawConsent();

private:
	Ref<Label> m_idText;
	Ref<Object> m_noIds, m_copyButton;

	FIELDS(GDPR_ID_Popup, m_idText, m_noIds, m_copyButton)
	OPERATIONS(GDPR_ID_Popup, CopyClipboard, withdrawConsent)
};

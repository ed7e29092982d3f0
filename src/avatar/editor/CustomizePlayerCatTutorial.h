#pragma once

#include "avatar/editor/AvatarEditor.h"

class CutsceneDialog;

// The editor in which a new player makes their avatar. After a welcome it asks for a face, a coat, a weapon and an
// outfit, one by one, and then opens the hall. It also shows a few parts that are won later, but sells nothing.
class CustomizePlayerCatTutorial : public AvatarEditor {
public:
	void arrowButton(bool increase) override;
	void selectColor(OutfitColor select) override;
	// On to the next step.
	void selectCatPartTutorial();
	// A name that won't do is left standing, and replaced at the end.
	void changeName();

private:
	// What is chosen before the outfit.
	struct Step {
		CustomizePart kind = CustomizePart::Face;
		TextId question;

		FIELDS(Step, kind, question)
	};

	void started() override;
	void DialogCompleteCallback();
	void ShowPart(int step);
	void refresh() override;
	void selectOutfitPopupCallback(const std::string& outfitId);
	void confirmCat();

	Ref<CutsceneDialog> m_dialog;
	std::vector<Step> m_steps;
	std::vector<std::string> m_selectPartIds; // outfits, of which the player is given one
	Ref<Object> m_controls, m_selectButton, m_padlock, m_recustomizeText;
	Ref<Label> m_question, m_stepText;
	Ref<Object> m_arrowMarker, m_colorMarker, m_ConfirmMarker;

	int partIndex = 1;
	bool m_hasTried = false; // anything, in this step

	FIELDS(CustomizePlayerCatTutorial, m_dialog, m_steps, m_selectPartIds, m_controls, m_selectButton, m_padlock,
	       m_recustomizeText, m_question, m_stepText, m_arrowMarker, m_colorMarker, m_ConfirmMarker)
	OPERATIONS(CustomizePlayerCatTutorial, selectCatPartTutorial, changeName)
};

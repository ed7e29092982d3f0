#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "hall/alchemy/Formula.h"

class Button;
class EventBadgeMark;
class RowList;

// One of a formula's costs: a material or a hero, and how many.
class FormulaMaterialPrefab : public Component {
public:
	void init(const FormulaMaterial& line);
	// The amount is red while the player has too little, unless it is paid.
	void checkCost(bool isPaid = false);

private:
	Ref<Image> m_img;
	Ref<Label> m_amount, m_levelText;
	Ref<Object> m_levelFrame;

	FormulaMaterial m_line;
	Ref<RunningTask> m_portraitLoading;

	FIELDS(FormulaMaterialPrefab, m_img, m_amount, m_levelText, m_levelFrame)
};

// A formula's card: what it makes and what it takes, and from when on it can be made.
class FormulaPrefab : public Component {
public:
	// The formula has to outlive the card, as those of the settings do.
	void init(const Formula& formula);
	// A hero's look takes the place of the formula's own picture.
	void showPortrait(const std::string& spritePackId);
	const Formula* getFormula() const { return m_formula; }
	void checkFormulaCost(bool isPaid = false);

	void SetSelected(bool selected);
	// The marks of a craft that is ready, and of a hero or pet that the player has.
	void SetPrompt(bool ready) { m_notif->setActive(ready); }
	void SetCollected(bool collected) { m_catCollectNotif->setActive(collected); }

private:
	void created() override;
	void showLock();

	Ref<Button> m_button;
	Ref<Image> m_background, m_rewardImage;
	Ref<Label> m_nameText, m_lockText;
	Ref<RowList> m_matHolder;
	Ref<Object> m_notif, m_catCollectNotif, m_eventBanner, m_lockParent;
	Ref<EventBadgeMark> m_eventBadgeMark;

	const Formula* m_formula = nullptr;
	float m_openHeight = 0; // without the line that says until when it is locked
	Ref<RunningTask> m_portraitLoading;

	FIELDS(FormulaPrefab, m_button, m_background, m_rewardImage, m_nameText, m_lockText, m_matHolder, m_notif,
	       m_catCollectNotif, m_eventBanner, m_lockParent, m_eventBadgeMark)
};

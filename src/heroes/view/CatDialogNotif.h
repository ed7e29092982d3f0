#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Label.h"
#include "engine/scene/Object.h"

// The bubble in which a hero of the hall says something.
class CatDialogNotif : public Component {
public:
	void showDialog(const std::string& text);
	void fallSilent();
	bool isSpeaking() const { return m_text->object()->shown(); }

private:
	void created() override { m_height = object()->localPosition().y; }
	void lateUpdate() override;
	void turnToTheMiddle();

	Ref<Animator> m_animator;
	Ref<Label> m_text;
	std::vector<Ref<Object>> m_figures; // of which one is shown

	float m_height = 0; // while the speaker's feet are on the ground

	FIELDS(CatDialogNotif, m_animator, m_text, m_figures)
};

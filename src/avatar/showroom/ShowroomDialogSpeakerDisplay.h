#pragma once

#include "avatar/showroom/ShowroomObject.h"
#include "story/dialog/SpeakerPortrait.h"

// One of the story's speakers on the stage: whole, or a head alone.
class ShowroomDialogSpeakerDisplay : public ShowroomObject {
public:
	void setSpeaker(Ref<DialogSpeaker> speaker, bool croppable);

	// Expressions that share a head count as one.
	int expressionCount() const { return static_cast<int>(m_heads.size()); }
	int expression() const { return m_currentExpressionIndex; }
	void setExpression(int index);

	bool isCroppable() const { return m_croppable; }
	bool showsBody() const { return m_body->object()->active(); }
	void showBody(bool shown);

private:
	Ref<SpeakerPortrait> m_portrait;
	Ref<Image> m_head, m_body;

	std::vector<Ref<Sprite>> m_heads;
	int m_currentExpressionIndex = 0;
	bool m_croppable = false;

	FIELDS(ShowroomDialogSpeakerDisplay, m_portrait, m_head, m_body, m_heads, m_currentExpressionIndex, m_croppable)
};

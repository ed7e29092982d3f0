#pragma once

#include "engine/interface/Label.h"
#include "story/dialog/SpeakerPortrait.h"

// One of the places of a dialog: a portrait that slides in from its own edge of the screen, and two speech bubbles.
// Of the portrait's motions only the latest goes on, and so it is with the bubbles'.
class CutsceneSpeaker : public Component {
public:
	// Who stands here. A speaker that couldn't be loaded still has a bubble.
	void setSpeaker(Ref<DialogSpeaker> speaker, CutsceneLine::SpeakerExpression expression);
	void setText(const std::string& text);
	// Off the screen, empty and silent.
	void Reset();
	Ref<SpeakerPortrait> portrait() const { return m_portrait; }
	Ref<Object> imageParent() const { return m_imageParent; }

	// Where the portrait rests, waits and talks, from the place's edge of the screen.
	float restX() const { return m_imageParentOrigin.x; }
	float hideX() const { return imageParentHidePos; }
	float talkX() const { return imageParentTalkPos; }

	// The portrait's motions.
	Task ShowTimed();
	Task HideTimed();
	Task TimedMove(float xGoal, float time, bool hide);
	Task LerpMove(float xGoal, float scale);
	Task Leave();

	// The bubbles' motions. Opening one also types its text.
	Task ShowBubble(CutsceneLine::BubblePosition position);
	Task HideBubble();
	Task TypeText();

	// While the dialog waits for this place, a tap hurries every motion to its end, until the wait is over.
	void beginAnimating() { m_animating = true; }
	void endAnimating() { m_animating = m_skipAnimation = false; }
	bool animating() const { return m_animating; }
	void skip() { m_skipAnimation = true; }
	// Stands still for a while, unless it is hurried.
	Task linger(float time);

	CutsceneLine::LineMode previousLineMode = CutsceneLine::LineMode::Movement;

private:
	void created() override;
	float x() const { return m_imageParent->anchoredPosition().x; }
	void put(float x, Color color);
	Task ease(float xGoal, Color color, float sharePerFrame);
	void closeBubbles();
	void showCharacters(int count);

	Ref<Object> m_imageParent;
	Ref<SpeakerPortrait> m_portrait;
	Ref<Object> m_shadow;
	Ref<Object> lineParent, lineParent2; // the lower bubble and the upper one
	Ref<Label> lineText, lineText2;
	Ref<Sprite> m_speech, m_narration; // what both bubbles are drawn with: somebody speaks, or nobody is seen
	std::vector<Ref<Label>> m_titles;  // each on a plate, its parent
	float imageParentHidePos = 0, imageParentTalkPos = 0;
	float movementSpeedStart = 1, movementSpeedHide = 1; // units a second: from the rest, and from anywhere else
	float waitBetweenCharacters = 0.008f;

	Vec2 m_imageParentOrigin;
	Vec2 m_besideTail; // of a speech bubble's words; those on a scroll stand in its middle
	bool m_animating = false, m_skipAnimation = false;
	int m_moves = 0, m_bubbleMoves = 0; // begun so far: a motion ends when it is no longer the last

	FIELDS(CutsceneSpeaker, m_imageParent, m_portrait, m_shadow, lineParent, lineParent2, lineText, lineText2, m_speech,
	       m_narration, m_titles, imageParentHidePos, imageParentTalkPos, movementSpeedStart, movementSpeedHide,
	       waitBetweenCharacters)
};

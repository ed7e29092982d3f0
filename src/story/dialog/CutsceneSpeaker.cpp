/*
 * Moves one portrait and its two bubbles, frame by frame, in coroutines. Each portrait motion
 * raises m_moves and remembers the number; when it wakes to a different one, a later motion has
 * taken over and it returns without touching the portrait again. Hiding a bubble works likewise
 * with m_bubbleMoves. m_skipAnimation ends the loops early, and they then still set their final
 * state.
 */
#include "story/dialog/CutsceneSpeaker.h"

#include "core/texts/ReadXML.h"

#include <cmath>

LISTED(CutsceneSpeaker)

namespace {
constexpr Color hideColor{0.29f, 0.29f, 0.29f, 1};
// Eased motions cover these shares a second of the way that is left, and end when only lerpDiff of it remains.
constexpr float leaveScale = 5.6f, lerpScale = 6.3f, lerpDiff = 0.05f;
constexpr float bubbleOpeningTime = 0.35f;

float frameTime() { return static_cast<float>(Time::frame()); }

void scaleTowards(Object& bubble, Vec3 goal, float share) {
	bubble.setLocalScale(bubble.localScale() + (goal - bubble.localScale()) * clamp01(share));
}
} // namespace

void CutsceneSpeaker::created() {
	// Taken from the layout before anything moves; restX() and put() rely on it afterwards.
	m_imageParentOrigin = m_imageParent->anchoredPosition();
	m_besideTail = lineText->object()->parent()->anchoredPosition();
}

void CutsceneSpeaker::setSpeaker(Ref<DialogSpeaker> speaker, CutsceneLine::SpeakerExpression expression) {
	m_portrait->show(speaker, expression);
	// A speaker without a body sprite counts as unseen, and gets the narration sprite with its
	// text in the middle.
	const bool isSeen = speaker && speaker->bodySprite;
	m_shadow->setActive(isSeen);
	for (const Ref<Object>& bubble : {lineParent, lineParent2})
		bubble->find<Image>()->setSprite(isSeen ? m_speech : m_narration);
	for (const Ref<Label>& text : {lineText, lineText2})
		text->object()->parent()->setAnchoredPosition(isSeen ? m_besideTail : Vec2());
	const bool hasTitle = speaker && !speaker->m_title.empty();
	for (const Ref<Label>& title : m_titles) {
		title->object()->parent()->setActive(hasTitle);
		if (hasTitle) title->setText(ReadXML::getString(speaker->m_title));
	}
}

void CutsceneSpeaker::setText(const std::string& text) {
	lineText->setText(text);
	lineText2->setText(text);
	// The text is set but stays invisible until TypeText uncovers it.
	showCharacters(0);
}

void CutsceneSpeaker::Reset() {
	// Raising both counters stops motions under way, which would otherwise move the cleared place
	// again on the next frame.
	++m_moves;
	++m_bubbleMoves;
	put(restX(), Color::white);
	setSpeaker({}, {});
	closeBubbles();
}

Task CutsceneSpeaker::ShowTimed() {
	// The duration follows from the distance: 700 units at a speed of 1400 take half a second.
	const float speed = x() == restX() ? movementSpeedStart : movementSpeedHide;
	return TimedMove(talkX(), std::abs(talkX() - x()) / speed, false);
}

Task CutsceneSpeaker::HideTimed() { return TimedMove(hideX(), std::abs(hideX() - x()) / movementSpeedHide, true); }

Task CutsceneSpeaker::TimedMove(float xGoal, float time, bool hide) {
	const int move = ++m_moves;
	const float xStart = x();
	const Color colorStart = m_portrait->color(), colorGoal = hide ? hideColor : Color::white;
	// A time of zero skips the loop, and with it the division, and the portrait jumps to its goal.
	for (float passed = 0; passed < time && !m_skipAnimation; passed += frameTime()) {
		put(lerp(xStart, xGoal, passed / time), lerp(colorStart, colorGoal, passed / time));
		co_await nextFrame();
		if (move != m_moves) co_return;
	}
	put(xGoal, colorGoal);
}

Task CutsceneSpeaker::LerpMove(float xGoal, float scale) { return ease(xGoal, Color::white, scale); }

Task CutsceneSpeaker::Leave() {
	// The share is per frame: at 60 frames a second it is 5.6 / 60, about 0.09.
	co_await ease(restX(), hideColor, leaveScale / static_cast<float>(Time::framesPerSecond()));
	// A finished ease ends exactly on its goal, so comparing for equality tells it from one that
	// was overtaken on the way.
	if (x() == restX()) Reset(); // unless somebody was called here meanwhile
}

Task CutsceneSpeaker::ease(float xGoal, Color color, float sharePerFrame) {
	const int move = ++m_moves;
	const float share = clamp01(sharePerFrame);
	// Tracks how much of the way remains. A share of 0.5 takes five frames, to 0.03, and put()
	// closes the gap. A share of 0 would never get there, so it jumps at once.
	for (float left = 1; left > lerpDiff && share > 0 && !m_skipAnimation; left *= 1 - share) {
		put(lerp(x(), xGoal, share), lerp(m_portrait->color(), color, share));
		co_await nextFrame();
		if (move != m_moves) co_return;
	}
	put(xGoal, color);
}

void CutsceneSpeaker::put(float x, Color color) {
	m_imageParent->setAnchoredPosition({x, m_imageParentOrigin.y});
	m_portrait->SetColor(color);
}

// The lower bubble is the upper one upside down, so that its tail points up.
Task CutsceneSpeaker::ShowBubble(CutsceneLine::BubblePosition position) {
	++m_bubbleMoves;
	closeBubbles();
	const bool isLower = position == CutsceneLine::BubblePosition::Lower;
	const Ref<Object> bubble = isLower ? lineParent : lineParent2;
	const Vec3 open{1, isLower ? -1.0f : 1.0f, 1};
	bubble->setActive(true);
	// Stops 0.05 seconds before the full time, when the growing share has brought the scale close
	// to its goal.
	for (float passed = 0; bubbleOpeningTime - passed > lerpDiff && !m_skipAnimation; passed += frameTime()) {
		scaleTowards(*bubble, open, passed / bubbleOpeningTime);
		co_await nextFrame();
	}
	bubble->setLocalScale(open);
	co_await TypeText();
}

Task CutsceneSpeaker::HideBubble() {
	const int move = ++m_bubbleMoves;
	for (float left = 1; left > lerpDiff && !m_skipAnimation; left *= 1 - clamp01(frameTime() * lerpScale)) {
		// Shrinks at twice the rate at which left falls, so the bubble is almost gone when the
		// loop ends.
		for (const Ref<Object>& bubble : {lineParent, lineParent2})
			scaleTowards(*bubble, {}, 2 * frameTime() * lerpScale);
		co_await nextFrame();
		if (move != m_bubbleMoves) co_return;
	}
	closeBubbles();
}

void CutsceneSpeaker::closeBubbles() {
	for (const Ref<Object>& bubble : {lineParent, lineParent2}) {
		bubble->setLocalScale({});
		bubble->setActive(false);
	}
}

Task CutsceneSpeaker::TypeText() {
	const int length = lineText->layout().characters();
	// The last character comes with the call after the loop, which also uncovers the rest of a
	// hurried text.
	for (int shown = 1; shown < length && !m_skipAnimation; ++shown) {
		showCharacters(shown);
		co_await seconds(waitBetweenCharacters);
	}
	showCharacters(TextLayout::all);
}

void CutsceneSpeaker::showCharacters(int count) {
	lineText->setVisibleCharacters(count);
	lineText2->setVisibleCharacters(count);
}

Task CutsceneSpeaker::linger(float time) {
	for (float passed = 0; passed < time && !m_skipAnimation; passed += frameTime()) co_await nextFrame();
}

/*
 * Puts a story speaker on the stage as a portrait whose heads can be stepped through and whose
 * body can be hidden. Setting the speaker gathers its heads, picks the first and shows the whole;
 * showing or hiding the body also refits the rectangle that the pointer grabs.
 */
#include "avatar/showroom/ShowroomDialogSpeakerDisplay.h"

LISTED(ShowroomDialogSpeakerDisplay)

namespace {
Rect areaOf(const Image& part) { return Rect::around(part.object()->anchoredPosition(), part.object()->size()); }

Rect around(Rect a, Rect b) {
	const Vec2 corner{std::min(a.x, b.x), std::min(a.y, b.y)};
	return {corner.x, corner.y, std::max(a.right(), b.right()) - corner.x, std::max(a.top(), b.top()) - corner.y};
}
} // namespace

// The list of heads is this display's own: dialogs share the speaker, and ask for every expression.
void ShowroomDialogSpeakerDisplay::setSpeaker(Ref<DialogSpeaker> speaker, bool croppable) {
	for (const DialogSpeaker::DialogSpeakerHead& head : speaker->headExpressions)
		if (std::ranges::count(m_heads, head.headSprite) == 0) m_heads.push_back(head.headSprite);
	// Without a head nothing would be left once the body is hidden, so such a speaker can't be
	// cropped.
	m_croppable = croppable && !m_heads.empty();
	m_portrait->show(speaker, CutsceneLine::SpeakerExpression::Neutral);
	if (!m_heads.empty()) setExpression(0);
	showBody(true);
}

void ShowroomDialogSpeakerDisplay::setExpression(int index) {
	m_currentExpressionIndex = index;
	m_head->setSprite(m_heads.at(index));
}

// What the speaker holds goes with the body.
void ShowroomDialogSpeakerDisplay::showBody(bool shown) {
	for (const Ref<Object>& part : m_portrait->object()->children())
		if (part != m_head->object()) part->setActive(shown);
	const Rect whole = m_heads.empty() ? areaOf(*m_body) : around(areaOf(*m_head), areaOf(*m_body));
	frame(shown ? whole : areaOf(*m_head));
}

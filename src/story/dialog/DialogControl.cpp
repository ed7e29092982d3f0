/*
 * Plays a dialog step by step over a fixed set of places. PlayDialog sets the stage and starts
 * run(), which for each step dims the others, makes the step's place m_current and awaits the
 * coroutine for its mode. m_previous is the place that last spoke, moved or appeared, and decides
 * whether a bubble can stay open. SkipLine feeds taps in: they hurry a motion or set skipLine, for
 * which a spoken line waits. FinishDialog ends it all and reports completion unless the player
 * left.
 */
#include "story/dialog/DialogControl.h"

LISTED(DialogControl)

namespace {
using LineMode = CutsceneLine::LineMode;
constexpr double transitionTime = 1;

bool startsAnEffect(LineMode mode) {
	return mode == LineMode::PlayParticle || mode == LineMode::PlayAnimator || mode == LineMode::SetTrigger ||
	       mode == LineMode::TriggerEquipment;
}
} // namespace

bool DialogControl::isRunning() {
	const Ref<DialogControl> player = lazy<DialogControl>().ifMade();
	return player && player->m_isRunning;
}

void DialogControl::PlayDialog(Ref<CutsceneDialog> dialogue, bool fade, bool replay) {
	// Set before the check below, because FinishDialog reads it. A null dialog still reports
	// completion, so whoever waits for it goes on.
	m_inReplayScene = replay;
	if (!dialogue) return FinishDialog(false);
	// Ends the running dialog without reporting it as complete.
	if (m_isRunning) stop();
	Show();
	m_isRunning = true;
	m_replayHolder->setActive(replay);
	m_fader->setBool("Start", fade);
	setStage(*dialogue);
	start(run(dialogue));
}

void DialogControl::FinishDialog(bool exit) {
	// Clears m_isRunning before the callback, so that the check after it finds only a dialog that
	// the callback itself has started. Hiding also comes before the callback, or it would close
	// that new dialog.
	stop();
	if (exit || !m_inReplayScene) Hide();
	if (exit) return;
	onDialogComplete();
	if (m_isRunning) return; // another dialog follows, and the promised hero after that
	if (m_specialCatRewardManager) m_specialCatRewardManager->giveBox();
}

Task DialogControl::PlayTransition() {
	Show();
	m_fader->setTrigger("Transition");
	// run() waits for this to fall before it plays its first step.
	m_transitioning = true;
	co_await seconds(transitionTime);
	m_transitioning = false;
}

void DialogControl::SkipLine() {
	m_effects->skip();
	if (!m_current) return;
	// During a motion a tap only completes it; the next tap moves on to the following step.
	if (m_current->view->animating()) {
		m_current->view->skip();
	} else {
		skipLine = true;
	}
}

// m_previous and the slots are left alone, since a dialog that keeps the previous speaker starts
// from them.
void DialogControl::stop() {
	stopTasks();
	m_effects->clear();
	m_goOnMark->setActive(false);
	m_isRunning = m_transitioning = skipLine = false;
	m_current = nullptr;
}

void DialogControl::setStage(const CutsceneDialog& dialogue) {
	// Without a previous place there is nobody to keep, and the stage is cleared as usual.
	m_keepID = dialogue.keepPreviousSpeaker && m_previous;
	if (!m_keepID) m_previous = nullptr;
	for (std::size_t i = 0; i < m_slots.size(); ++i) {
		// Needed for kept places too: the task that would have ended the wait has been stopped.
		speakers.at(i)->endAnimating();
		if (m_keepID) continue;
		m_slots[i] = {speakers[i]};
		speakers[i]->Reset();
	}
	// After the loop, since endAnimating clears this flag. It lasts until the place's next
	// endAnimating, so its first motion is over at once.
	if (m_keepID) m_previous->view->skip();
}

Task DialogControl::run(Ref<CutsceneDialog> dialogue) {
	while (m_transitioning) co_await nextFrame();
	const std::vector<CutsceneLine>& lines = dialogue->lines;
	for (std::size_t i = 0; i < lines.size(); ++i) {
		const CutsceneLine& line = lines[i];
		// A particle effect doesn't wait for the exit, but starts while the speaker is still
		// leaving.
		if (line.prevSpeakerLeave && m_previous) co_await dismissPrevious(line.m_lineMode != LineMode::PlayParticle);
		// Comes before m_current changes: at the first step it is still null, and nobody is
		// dimmed. The last step is passed as its own successor.
		dimOthers(line, lines[std::min(i + 1, lines.size() - 1)]);
		m_current = &slotOf(line);
		co_await perform(*dialogue, line);
		// Only after the step, because isStillTalking needs the mode of the one before.
		m_current->view->previousLineMode = line.m_lineMode;
		if (line.m_instantDisappear) vacate();
		// Only the first step can take over a bubble from the dialog before.
		m_keepID = false;
	}
	FinishDialog(false);
}

Task DialogControl::dismissPrevious(bool wait) {
	const Ref<CutsceneSpeaker> view = m_previous->view;
	view->beginAnimating();
	const Ref<RunningTask> leaving = start(CharacterLeave(view));
	if (wait) co_await ended(leaving);
	view->endAnimating();
	m_previous->isOnScreen = false;
}

// Those who have just come or moved stay as they are, and so does whoever speaks right after an effect.
void DialogControl::dimOthers(const CutsceneLine& line, const CutsceneLine& next) {
	const Slot& own = slotOf(line);
	const bool hasTheWord = own.isOnScreen && &own == m_previous;
	if (hasTheWord || !m_current || line.m_lineMode == LineMode::Appear) return;
	for (const Slot& other : m_slots) {
		if (&other == &own || !other.isOnScreen) continue;
		const LineMode last = other.view->previousLineMode;
		// Whoever moved stays through an effect, but is dimmed when somebody else speaks a line.
		if (last == LineMode::Appear || (last == LineMode::Movement && line.m_lineMode != LineMode::Line)) continue;
		if (startsAnEffect(line.m_lineMode) && &other == &slotOf(next)) continue;
		// Clears a leftover skip, so that the place retreats at its normal pace.
		other.view->endAnimating();
		start(other.view->HideBubble());
		start(other.view->HideTimed());
	}
}

Task DialogControl::perform(const CutsceneDialog& dialogue, const CutsceneLine& line) {
	switch (line.m_lineMode) {
	case LineMode::Line:
	case LineMode::CustomEvent:
		return say(line, dialogue.textOf(line));
	case LineMode::Movement:
		return move(line);
	case LineMode::Appear:
		return appear(line);
	case LineMode::Leave:
		return leave(line);
	default:
		return playEffect(line);
	}
}

Task DialogControl::say(const CutsceneLine& line, std::string text) {
	const Ref<CutsceneSpeaker> view = m_current->view;
	// Two lines in a row by one speaker in one place only retype the text; otherwise the portrait
	// slides in and a bubble opens.
	const bool isInPlace = isStillTalking(line);
	view->beginAnimating();
	co_await setSpeaker(line, !m_keepID);
	view->setText(text);
	if (isInPlace) {
		co_await view->TypeText();
	} else {
		co_await view->ShowTimed();
		// The upper places take the lower bubble whatever the line asks for.
		co_await view->ShowBubble(line.isAbove() ? CutsceneLine::BubblePosition::Lower : line.bubble);
	}
	// From here a tap no longer hurries the place but sets skipLine, which ends the wait below.
	view->endAnimating();
	occupy(line);

	m_goOnMark->setActive(true);
	while (!skipLine) co_await nextFrame();
	m_goOnMark->setActive(false);
	skipLine = false;
}

Task DialogControl::move(const CutsceneLine& line) {
	const Ref<CutsceneSpeaker> view = m_current->view;
	view->beginAnimating();
	co_await setSpeaker(line, true);
	if (isStillTalking(line)) co_await view->HideBubble();
	const Ref<RunningTask> moving = start(MoveCharacter(line, false));
	// Without waiting, the motion runs on into the next step and m_waitTime is not used.
	if (line.m_waitToFinish) {
		co_await ended(moving);
		co_await view->linger(line.m_waitTime);
	}
	view->endAnimating();
	occupy(line);
	skipLine = false;
}

Task DialogControl::appear(const CutsceneLine& line) {
	co_await setSpeaker(line, false);
	// Not awaited, so the next step begins while the portrait slides to its waiting position.
	start(MoveCharacter(line, true));
	occupy(line);
}

Task DialogControl::leave(const CutsceneLine& line) {
	const Ref<CutsceneSpeaker> view = m_current->view;
	view->beginAnimating();
	co_await CharacterLeave(view);
	co_await view->linger(line.m_waitTime);
	vacate();
}

Task DialogControl::playEffect(const CutsceneLine& line) {
	const LineMode mode = line.m_lineMode;
	const bool makesOne = mode == LineMode::PlayParticle || mode == LineMode::PlayAnimator;
	// A new effect closes the bubble of the line before it.
	if (makesOne && m_previous && m_previous->view->previousLineMode == LineMode::Line)
		co_await m_previous->view->HideBubble();

	if (mode == LineMode::PlayParticle) co_await m_effects->PlayParticle(line, m_current->view);
	if (mode == LineMode::PlayAnimator) co_await m_effects->PlayAnimator(line, m_current->view);
	if (mode == LineMode::RemoveParticle) co_await m_effects->RemoveParticle(line);
	if (mode == LineMode::RemoveAnimator) co_await m_effects->RemoveAnimator(line);
	if (mode == LineMode::SetTrigger) co_await m_effects->SetTrigger(line);
	if (mode == LineMode::TriggerEquipment) co_await m_effects->TriggerEquipment(line, speakers);
	// The place isn't marked as animating during an effect, so a tap may have set this, and the
	// next line would end unread.
	skipLine = false;
	// With no previous place, the next line opens its bubble afresh, even for the same speaker.
	m_previous = nullptr;
}

// A speaker who can't be loaded leaves the place without a portrait, and the dialog goes on.
Task DialogControl::setSpeaker(const CutsceneLine& line, bool mayReplaceVisibly) {
	const bool isTaken = m_current->isOnScreen && m_current->speaker != line.speaker;
	// Whoever else holds the place slides out before the new portrait is set.
	if (isTaken && mayReplaceVisibly && line.makeCharacterTransition) co_await CharacterLeave(m_current->view);

	Ref<DialogSpeaker> loaded;
	const Action<Ref<DialogSpeaker>> keep = [&loaded](Ref<DialogSpeaker> speaker) { loaded = speaker; };
	co_await DialogSpeaker::load(DialogSpeaker::assetName(line.speaker), keep);
	m_current->view->setSpeaker(loaded, line.expression);
}

Task DialogControl::CharacterLeave(Ref<CutsceneSpeaker> view) {
	// Started, not awaited, so that the bubble closes while the portrait leaves.
	start(view->HideBubble());
	co_await view->Leave();
}

Task DialogControl::MoveCharacter(const CutsceneLine& line, bool hide) {
	const float goal = goalOf(line, hide);
	return line.m_lerp ? m_current->view->LerpMove(goal, line.m_lerpScale)
	                   : m_current->view->TimedMove(goal, line.m_moveTime, hide);
}

// The places on the right are those on the left in a mirror, so they measure from the right edge.
float DialogControl::goalOf(const CutsceneLine& line, bool hide) const {
	using enum CutsceneLine::MovementMode;
	const CutsceneSpeaker& view = *m_current->view;
	if (hide || line.m_moveMode == Hide) return view.hideX();
	if (line.m_moveMode == TalkPosition) return view.talkX();
	if (line.m_moveMode == Offscreen) return view.restX();
	// With a width of 1000 and a rest at -200, a share of 0.5 ends at 400. On the right an
	// m_xMovement of 0.25 becomes 0.75, and Far ends at 2200, beyond the opposite edge.
	const float share = line.m_moveMode == Far ? 2 : line.isOnTheRight() ? 1 - line.m_xMovement : line.m_xMovement;
	return view.restX() + share * (object()->size().x - view.restX());
}

// Whether the place's bubble is still open for the step's speaker. A dialog that continues another may begin with
// somebody else in it.
bool DialogControl::isStillTalking(const CutsceneLine& line) const {
	return m_current == m_previous && m_current->isOnScreen && (m_keepID || m_current->speaker == line.speaker) &&
	       m_current->view->previousLineMode == LineMode::Line;
}

void DialogControl::occupy(const CutsceneLine& line) {
	m_current->speaker = line.speaker;
	m_current->isOnScreen = true;
	m_previous = m_current;
}

void DialogControl::vacate() {
	// Also stops motions still running here, so that none of them touches the emptied place.
	m_current->view->Reset();
	m_current->view->endAnimating();
	*m_current = {m_current->view};
	m_previous = nullptr;
}

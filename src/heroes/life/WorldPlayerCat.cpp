/*
 * Runs the life of an avatar in the hall as one endless task. SpawnCat() places it and starts
 * live(), which takes one step after another by chance; newState() cuts that short and begins
 * again with a given step. Walking goes through StateGoTo, and speech ends in say().
 */
#include "heroes/life/WorldPlayerCat.h"

#include "avatar/PlayerCat.h"
#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "hall/MainHall.h"
#include "heroes/view/CatDialogNotif.h"

LISTED(WorldPlayerCat)

void WorldPlayerCat::created() {
	for (const TextId& line : m_quoteIds) m_quotes.push_back(ReadXML::getString(line));
}

void WorldPlayerCat::SpawnCat(bool setCat) {
	m_playerCat->m_shadow->setEnabled(true);
	if (setCat) m_playerCat->setSavedCat();
	m_catName->setText(Player::instance().m_playerCatManager.getCatName());
	m_playerCat->setCatLayer();
	object()->setLocalPosition(m_mainhall->m_elbowRoom.placeToAppear(object()));
	newState(Step::Stand);
}

void WorldPlayerCat::newState(Step step) {
	// The old task must end first, or two of them would move the same figure.
	stopTasks();
	start(live(step));
}

Task WorldPlayerCat::live(Step first) {
	// `steps` has to match the number of values in Step, because the number drawn is cast to one.
	constexpr int steps = 4, percentSpoken = 19;
	co_await nextFrame(); // a figure that has just been made has no animations yet
	for (Step step = first;; step = static_cast<Step>(Random::shared().range(0, steps))) {
		if (Random::shared().range(0, 100) < percentSpoken && m_mainhall->isHeard(*object())) showDialog();
		co_await take(step);
	}
}

Task WorldPlayerCat::take(Step step) {
	constexpr float walkingSpeed = 1, runningSpeed = 5, secondsStood = 4;
	switch (step) {
	case Step::Stand:
		m_playerCat->setStanding();
		co_await seconds(secondsStood);
		break;
	case Step::Walk:
		m_playerCat->setWalking();
		co_await goTo(FSM::StateGoTo::alongTheRow, walkingSpeed);
		break;
	case Step::ChangeSpot:
		m_playerCat->setWalking();
		co_await goTo(FSM::StateGoTo::anySpot, walkingSpeed);
		break;
	case Step::Run:
		m_playerCat->setRunning();
		co_await goTo(FSM::StateGoTo::alongTheRow, runningSpeed);
		break;
	}
}

Task WorldPlayerCat::goTo(FSM::StateGoTo::Destination destination, float speed) {
	FSM::StateGoTo walk;
	walk.SetDestination(*m_mainhall, object(), destination);
	// With nowhere to go the avatar stands for four seconds; returning at once would let live()
	// draw its next step without a wait.
	if (walk.DisReached) co_await take(Step::Stand);
	while (!walk.DisReached) {
		walk.Moving(*object(), speed);
		checkDialogDirection();
		co_await nextFrame();
	}
}

// Its name and what it says are never mirrored with it.
void WorldPlayerCat::checkDialogDirection() {
	// Mirroring twice cancels out: in a figure at -1, letters at -1 read the right way round.
	m_letters->setLocalScale({object()->localScale().x < 0 ? -1.0f : 1.0f, 1, 1});
}

void WorldPlayerCat::showDialog() {
	if (m_usePlayerQuotes) return say(Random::shared().pick(Player::instance().m_playerCatManager.getQuotes()));
	showDialogSpecific(Random::shared().range(0, static_cast<int>(m_quotes.size())));
}

void WorldPlayerCat::showDialogSpecific(int index) {
	// An index past the end is dropped, which also covers a tap on an avatar without lines.
	if (index < std::ssize(m_quotes)) say(m_quotes[index]);
}

void WorldPlayerCat::say(const std::string& text) {
	if (!text.empty()) m_dialog->showDialog(text);
}

#pragma once

#include "core/Player.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/screens/ScreenStack.h"
#include "story/dialog/DialogControl.h"
#include "story/tutorial/guides/TutorialPathfinder.h"
#include "tests/play/Play.h"
#include "tests/play/tutorial/Signs.h"

#include <gtest/gtest.h>

// A new player who knows nothing of the game: taps through dialogs, does what the arrow says, and else waits.
class Pupil {
public:
	explicit Pupil(Play& play) : m_play(play) {}

	// Calls back after each press, with a name for what was pressed in which mission.
	void finishTutorial(const std::function<void(const std::string&)>& afterPress = {}) {
		for (int presses = 0; Player::instance().tutManager.m_isTutorial; ++presses) {
			if (presses == 3000) throw std::runtime_error(joined("the arrow leads in circles at ", m_step));
			pressNext();
			if (afterPress && Player::instance().tutManager.m_isTutorial) afterPress(m_step);
		}
	}

	void tapAt(Vec2 screenPoint) {
		m_play.takeNotice();
		Input::movePointer(screenPoint);
		Input::pressPointer();
		m_play.wait(0.04);
		Input::releasePointer();
		m_play.wait(0.1);
	}

	static Vec2 screenPointOf(const Object& thing) {
		return Camera::main()->worldToScreen(thing.placement().apply(thing.rect().centre()));
	}

	// Takes a picture of each step that it meets for the first time.
	bool takesPictures = false;
	// How often there was nothing to point at, so that the hint named the key.
	int escapes = 0;

private:
	static TutorialPathfinder::Advice advice() {
		const Ref<TutorialPathfinder> pathfinder = World::find<TutorialPathfinder>();
		return pathfinder ? pathfinder->advice() : TutorialPathfinder::Advice{};
	}

	void pressNext() {
		const auto hasSomethingToPress = [] {
			return DialogControl::isRunning() || (advice().target && !advice().isForWaiting);
		};
		do {
			m_play.waitUntil(
			    joined("something to press after ", m_step),
			    [&] {
				    if (advice().isForWaiting && advice().target) look(*advice().target);
				    if (advice().hint.id == "guide_escape") {
					    ++escapes;
					    m_play.press(Key::Escape);
				    }
				    return hasSomethingToPress();
			    },
			    61);
		} while (!DialogControl::isRunning() && !isAtRest());

		if (DialogControl::isRunning()) {
			look(*lazy<DialogControl>()->object());
			return tapAt(Screen::current()->area().centre());
		}
		const Vec2 point = screenPointOf(*advice().target);
		EXPECT_TRUE(Screen::current()->area().contains(point)) << "the arrow points off the screen after " << m_step;
		look(*advice().target);
		tapAt(point);
	}

	// Windows slide in, and the yard glides to a building.
	bool isAtRest() {
		const Ref<Object> target = advice().target;
		const Vec2 before = screenPointOf(*target);
		m_play.wait(0.05);
		return target && advice().target == target && !advice().isForWaiting &&
		       (screenPointOf(*target) - before).length() < 8;
	}

	void look(const Object& target) {
		const auto& missions = Player::instance().tutManager.m_missionManager.getCurrentMissions();
		const Ref<Object> parent = target.parent();
		const Ref<Window> top = ScreenStack::instance().top();
		m_step = joined(missions.front()->m_id, "-", top->object()->name(), "-", parent ? parent->name() : "", "-",
		                target.name());
		if (!takesPictures || !m_seen.insert(m_step).second) return;
		m_play.wait(DialogControl::isRunning() ? 3 : 0.3);
		if (!DialogControl::isRunning()) expectSignAtItsTarget(m_step);
		m_play.picture(joined("way-", 100 + m_seen.size(), "-", m_step));
	}

	Play& m_play;
	std::string m_step = "the start";
	std::set<std::string> m_seen;
};

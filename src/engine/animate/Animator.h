#pragma once

#include "engine/animate/AnimatorController.h"
#include "engine/scene/Component.h"

// What an animator's properties were before its clips moved them, as far as they do. A copy of a figure in motion
// begins with that.
struct RestingPose {
	std::vector<AnimatedValue> values;
	std::vector<char> isMoved;
};
template<> struct JsonForm<RestingPose> {
	static void write(JsonWriter& writer, const RestingPose&) { writer.null(); }
	static void read(JsonReader& reader, RestingPose&) { reader.skip(); }
};

// Moves its object and those below it as its controller says. Hiding the object puts everything back as it was and
// begins anew; switching the animator off keeps the pose.
class Animator : public Component {
public:
	Ref<AnimatorController> controller() const { return m_controller; }
	// Begins anew with another controller; with none everything rests.
	void setController(Ref<AnimatorController> controller);
	// 1 is the usual pace, 0 holds the pose.
	float speed() const { return m_speed; }
	void setSpeed(float speed) { m_speed = speed; }
	void setMakesCalls(bool makesCalls) { m_makesCalls = makesCalls; }

	// Parameters, which a hidden animator doesn't have. A trigger waits until some state is entered by it.
	void setTrigger(const std::string& name) { set(name, Kind::Trigger, 1); }
	void clearTrigger(const std::string& name) { set(name, Kind::Trigger, 0); }
	void setBool(const std::string& name, bool on) { set(name, Kind::Bool, on ? 1.0f : 0.0f); }
	bool getBool(const std::string& name) const;
	void setInt(const std::string& name, int value) { set(name, Kind::Int, static_cast<float>(value)); }

	// Goes to a state at once, at a part of its length.
	void play(const std::string& state, float part = 0, int layer = 0);
	// The current state, and how much of it has passed, from 0 to 1.
	std::string state(int layer = 0) const;
	float progress(int layer = 0) const;

	// What its controller moves and its object doesn't have.
	std::vector<std::string> missing() const;

private:
	using Kind = AnimatorController::Parameter::Kind;
	using State = AnimatorController::State;

	// A layer at work.
	struct Playing {
		const AnimatorController::Layer* layer = nullptr;
		int state = 0;
		float time = 0;
		bool hasEnded = false;
		// The pose that the state takes over from: how long that lasts, how much of it has passed, which properties it
		// concerns and what they were.
		float blend = 0, blended = 0;
		std::vector<char> isBlended;
		std::vector<AnimatedValue> from;
	};
	void enabled() override;
	void animate() override;
	void disabled() override;

	const State* current(int layer) const;
	bool begin();
	void end();
	void set(const std::string& name, Kind kind, float value);
	int parameter(const std::string& name, Kind kind) const;

	void advance(Playing& playing, float seconds);
	void noteCalls(const AnimationClip& clip, float from, float to);
	void follow(Playing& playing);
	int stateToEnter(const Playing& playing);
	bool hold(const AnimatorController::Conditions& conditions) const;
	bool useTriggers(const AnimatorController::Conditions& conditions);
	void enter(Playing& playing, int state, float blend);

	void pose(const Playing& playing);
	void touch(std::size_t property);
	void show();
	void makeCalls();

	Ref<AnimatorController> m_controller;
	float m_speed = 1;
	bool m_makesCalls = true;
	RestingPose m_rest;

	std::vector<AnimatedTarget> m_targets;
	std::vector<Playing> m_layers;
	std::vector<AnimatedValue> m_values, m_otherValues; // of this frame
	std::vector<char> m_isTouched, m_otherTouched;      // by a clip, in this frame
	std::vector<float> m_parameters;
	std::vector<char> m_isUsed, m_isSpent; // triggers, in this frame: by the layer at work, and by any layer
	std::vector<const AnimationClip::Call*> m_calls;

	FIELDS(Animator, m_controller, m_speed, m_makesCalls, m_rest)
	OPERATIONS(Animator, setController, setSpeed, setMakesCalls, setTrigger, clearTrigger)
};

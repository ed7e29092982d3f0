#pragma once

#include "engine/animate/AnimatorController.h"
#include "engine/data/Json.h"

// Reads what an author wrote into a controller. Names come in a first pass, so that they can be used before the line
// that explains them.
class AnimationReader {
public:
	AnimationReader(AnimatorController& controller, std::string_view content);
	void read();

private:
	using Layer = AnimatorController::Layer;
	using State = AnimatorController::State;
	struct PropertyKey;

	void readNames(std::string_view key);
	void useBase();
	void readParameters(AnimatorController::Parameter::Kind kind);
	void announceState(Layer& layer, std::string_view name);

	void readStates(std::string_view key);
	void readState(Layer& layer, std::string_view name);
	int stateNamed(const Layer& layer, std::string_view name);
	AnimatorController::Conditions readConditions();
	void readCalls(AnimationClip& clip);

	void readMember(AnimationClip& clip, const std::string& path, std::string_view key);
	void readTrack(AnimationClip& clip, const AnimatedProperty& property, const PropertyKey& key);
	std::vector<float> readNumbers(AnimationTrack& track, const PropertyKey& key);
	int indexOf(const AnimatedProperty& property);

	// Reads each member; one that is refused leaves the others.
	template<class Member> void members(Member member) {
		m_reader.object([&](std::string_view key) { m_reader.value([&] { member(key); }); });
	}
	float readNumber();
	float seconds(std::string_view text);

	AnimatorController& m_controller;
	std::string_view m_content;
	JsonReader m_reader;
	float m_blend = 0;
	float m_lastTime = 0; // that the clip speaks of
};

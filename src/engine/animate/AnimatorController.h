#pragma once

#include "engine/animate/AnimationClip.h"
#include "engine/assets/Asset.h"

// How a kind of thing moves: states, each with its clip, what leads from one to another, and the parameters by which
// the game steers it. Written under content/animations, whose README tells how.
class AnimatorController : public Asset {
public:
	struct Parameter {
		enum class Kind { Bool, Int, Trigger };
		std::string name;
		Kind kind;
		float initial = 0;
	};
	struct Condition {
		enum class Test { Equal, Unequal, Greater, Less };
		int parameter;
		Test test;
		float value;
	};
	using Conditions = std::vector<Condition>; // all of them hold, and there is one at least
	struct Lead {
		int state;
		Conditions conditions;
	};
	struct State {
		std::string name;
		AnimationClip clip;
		float speed = 1;
		float blend = 0;             // seconds in which it takes over from the one before
		bool startsAnywhere = false; // so that a crowd doesn't move in step
		Conditions entry;            // from any state
		bool lasts = false;          // only as long as its entry conditions hold
		std::vector<Lead> leads;
		int next = -1; // once the clip has ended
	};
	// Layers run side by side; each works on what those before it made.
	struct Layer {
		std::string name;
		std::vector<State> states; // the first is where it begins
	};

	const std::vector<Parameter>& parameters() const { return m_parameters; }
	const std::vector<AnimatedProperty>& properties() const { return m_properties; }
	const std::vector<Layer>& layers() const { return m_layers; }

	// The place of what has that name in one of the lists above, or -1.
	template<class List> static int find(const List& list, std::string_view name) {
		const auto found = std::ranges::find(list, name, &List::value_type::name);
		return found == list.end() ? -1 : static_cast<int>(found - list.begin());
	}

	void read(std::string_view content) override;

private:
	friend class AnimationReader;

	std::vector<Parameter> m_parameters;
	std::vector<AnimatedProperty> m_properties;
	std::vector<Layer> m_layers;

	FIELDS(AnimatorController)
};

#include "engine/animate/Animator.h"

#include "engine/assets/FromObject.h"
#include "engine/base/ChanceOfLooks.h"
#include "engine/base/Log.h"
#include "engine/scene/Calls.h"
#include "engine/scene/Time.h"

#include <limits>
#include <set>

LISTED(Animator)

namespace {
using Change = AnimatedTarget::Change;

constexpr float toItsEnd = std::numeric_limits<float>::infinity();

void warnOnce(const std::string& line) {
	static std::set<std::string> s_said;
	if (s_said.insert(line).second) Log::warning(line);
}

AnimatedValue between(const AnimatedValue& from, const AnimatedValue& to, float share, Change change) {
	if (change == Change::Jump) return to;
	AnimatedValue value = to;
	for (std::size_t i = 0; i < value.numbers.size(); ++i) {
		float way = to.numbers[i] - from.numbers[i];
		if (change == Change::Angle) way = std::remainder(way, 360.0f);
		value.numbers[i] = from.numbers[i] + way * share;
	}
	return value;
}
} // namespace

void Animator::setController(Ref<AnimatorController> controller) {
	if (controller == m_controller) return;
	end();
	m_controller = controller;
	if (isLive()) enabled();
}

// Life: it begins when it is shown, or a little earlier, when others of the same figure use it as they are shown.

bool Animator::begin() {
	if (!m_layers.empty()) return true;
	if (!m_controller || !object()->shown()) return false;
	const AnimatorController& controller = *m_controller;
	const std::size_t count = controller.properties().size();
	for (const AnimatedProperty& property : controller.properties()) {
		if (m_targets.emplace_back(*object(), property).isThere()) continue;
		warnOnce(joined("The animator ", controller.name(), " finds no ", property.described(), " in ",
		                object()->name()));
	}
	m_values.resize(count);
	m_isTouched.assign(count, false);
	for (std::size_t i = 0; i < m_rest.isMoved.size(); ++i) { // a copy of something in motion
		if (m_rest.isMoved[i]) m_targets[i].write(m_rest.values[i]);
	}
	m_rest.values.resize(count);
	m_rest.isMoved.assign(count, false);

	for (const auto& parameter : controller.parameters()) m_parameters.push_back(parameter.initial);
	m_isUsed.assign(m_parameters.size(), false);
	m_isSpent.assign(m_parameters.size(), false);
	for (const auto& layer : controller.layers()) {
		Playing& playing = m_layers.emplace_back();
		playing.layer = &layer;
		playing.isBlended.resize(count);
		enter(playing, 0, 0);
	}
	return true;
}

std::vector<std::string> Animator::missing() const {
	std::vector<std::string> names;
	if (!m_controller) return names;
	for (const AnimatedProperty& property : m_controller->properties()) {
		if (!AnimatedTarget(*object(), property).isThere()) names.push_back(property.described());
	}
	return names;
}

void Animator::end() {
	std::ranges::fill(m_isTouched, false);
	show();
	m_rest = {};
	m_targets.clear();
	m_layers.clear();
	m_parameters.clear();
	m_calls.clear();
}

void Animator::enabled() {
	if (!begin()) return;
	for (const Playing& playing : m_layers) pose(playing);
	show();
}

void Animator::disabled() {
	if (!object()->shown()) end();
}

void Animator::animate() {
	if (m_layers.empty()) return;
	const float seconds = static_cast<float>(Time::frame()) * m_speed;
	std::ranges::fill(m_isTouched, false);
	for (Playing& playing : m_layers) {
		playing.blended += seconds;
		advance(playing, seconds);
		follow(playing);
		pose(playing);
	}
	for (std::size_t i = 0; i < m_parameters.size(); ++i) {
		if (std::exchange(m_isSpent[i], false)) m_parameters[i] = 0;
	}
	show();
	makeCalls();
}

// Parameters.

int Animator::parameter(const std::string& name, Kind kind) const {
	const auto& parameters = m_controller->parameters();
	const int place = AnimatorController::find(parameters, name);
	if (place >= 0 && parameters[place].kind == kind) return place;
	static constexpr std::array kinds{"bool", "int", "trigger"};
	warnOnce(joined("The animator ", m_controller->name(), " has no ", kinds[static_cast<int>(kind)], " ", name));
	return -1;
}

void Animator::set(const std::string& name, Kind kind, float value) {
	if (!begin()) return;
	if (const int place = parameter(name, kind); place >= 0) m_parameters[place] = value;
}

bool Animator::getBool(const std::string& name) const {
	if (m_layers.empty()) return false;
	const int place = parameter(name, Kind::Bool);
	return place >= 0 && m_parameters[place] != 0;
}

// States.

void Animator::play(const std::string& state, float part, int layer) {
	if (!begin()) return;
	Playing& playing = m_layers.at(layer);
	const int place = AnimatorController::find(playing.layer->states, state);
	if (place < 0) return warnOnce(joined("The animator ", m_controller->name(), " has no state ", state));
	enter(playing, place, 0);
	playing.time = part * playing.layer->states[place].clip.length;
}

const Animator::State* Animator::current(int layer) const {
	if (m_layers.empty()) return nullptr;
	const Playing& playing = m_layers.at(layer);
	return &playing.layer->states[playing.state];
}

std::string Animator::state(int layer) const { return current(layer) ? current(layer)->name : ""; }

float Animator::progress(int layer) const {
	const State* state = current(layer);
	if (!state) return 0;
	return state->clip.length > 0 ? m_layers[layer].time / state->clip.length : 1;
}

void Animator::enter(Playing& playing, int state, float blend) {
	const State& next = playing.layer->states[state];
	if (blend > 0) {
		// What the layer shows now, on top of what those before it made in this frame.
		m_otherValues = m_values;
		m_otherTouched = m_isTouched;
		if (playing.blended >= playing.blend) std::ranges::fill(playing.isBlended, false);
		pose(playing);
		for (const State* either : {&playing.layer->states[playing.state], &next}) {
			for (const AnimationTrack& track : either->clip.tracks) {
				touch(track.property);
				playing.isBlended[track.property] = true;
			}
		}
		playing.from = m_values;
		m_values.swap(m_otherValues);
		m_isTouched.swap(m_otherTouched);
	}
	playing.state = state;
	playing.time = next.startsAnywhere ? chanceOfLooks().range(0.0f, next.clip.length) : 0;
	playing.hasEnded = false;
	playing.blend = blend;
	playing.blended = 0;
}

// Time goes on: through the clip, round and round if it loops, or over to the next state with what is left.
void Animator::advance(Playing& playing, float seconds) {
	for (std::size_t entered = 0; entered <= playing.layer->states.size() && !playing.hasEnded; ++entered) {
		const State& state = playing.layer->states[playing.state];
		const AnimationClip& clip = state.clip;
		float until = playing.time + seconds * state.speed;
		if (clip.loops && clip.length > 0) {
			for (; until >= clip.length; until -= clip.length) {
				noteCalls(clip, std::exchange(playing.time, 0), toItsEnd);
			}
		}
		if (clip.loops || until < clip.length) {
			noteCalls(clip, std::exchange(playing.time, until), until);
			return;
		}
		noteCalls(clip, std::exchange(playing.time, clip.length), toItsEnd);
		playing.hasEnded = true;
		if (state.next < 0) return;
		seconds = state.speed > 0 ? (until - clip.length) / state.speed : 0;
		enter(playing, state.next, playing.layer->states[state.next].blend);
	}
}

void Animator::follow(Playing& playing) {
	std::ranges::fill(m_isUsed, false);
	for (std::size_t entered = 0; entered < playing.layer->states.size(); ++entered) {
		const int state = stateToEnter(playing);
		if (state < 0) return;
		enter(playing, state, playing.layer->states[state].blend);
	}
}

// Triggers lead from anywhere to anywhere. Other conditions leave the first state, and those that stand below the
// one they lead to: so whatever stands higher wins.
int Animator::stateToEnter(const Playing& playing) {
	const auto& states = playing.layer->states;
	const State& current = states[playing.state];
	for (const auto& lead : current.leads) {
		if (hold(lead.conditions)) return useTriggers(lead.conditions), lead.state;
	}
	for (int i = 0; i < static_cast<int>(states.size()); ++i) {
		const auto& entry = states[i].entry;
		if (entry.empty() || !hold(entry)) continue;
		const bool wins = i != playing.state && (playing.state == 0 || i < playing.state);
		if (useTriggers(entry) || wins) return i;
	}
	return current.lasts && !hold(current.entry) ? 0 : -1;
}

bool Animator::hold(const AnimatorController::Conditions& conditions) const {
	using Test = AnimatorController::Condition::Test;
	return std::ranges::all_of(conditions, [this](const auto& condition) {
		const float value = m_isUsed[condition.parameter] ? 0 : m_parameters[condition.parameter];
		switch (condition.test) {
		case Test::Equal:
			return value == condition.value;
		case Test::Unequal:
			return value != condition.value;
		case Test::Greater:
			return value > condition.value;
		case Test::Less:
			return value < condition.value;
		}
		return false;
	});
}

// Whether there were any. Other layers still see them in this frame.
bool Animator::useTriggers(const AnimatorController::Conditions& conditions) {
	bool any = false;
	for (const auto& condition : conditions) {
		if (m_controller->parameters()[condition.parameter].kind != Kind::Trigger) continue;
		m_isUsed[condition.parameter] = m_isSpent[condition.parameter] = any = true;
	}
	return any;
}

// The pose: each layer changes what those before it made of the figure at rest.

void Animator::pose(const Playing& playing) {
	const AnimationClip& clip = playing.layer->states[playing.state].clip;
	for (const AnimationTrack& track : clip.tracks) {
		touch(track.property);
		track.apply(playing.time, m_values[track.property]);
	}
	if (playing.blended >= playing.blend) return;
	static const Curve ease;
	const float share = ease(playing.blended / playing.blend);
	for (std::size_t i = 0; i < m_values.size(); ++i) {
		if (!playing.isBlended[i]) continue;
		touch(i);
		m_values[i] = between(playing.from[i], m_values[i], share, m_targets[i].change());
	}
}

// What others have done to a property since the last frame is how it now is at rest.
void Animator::touch(std::size_t property) {
	if (std::exchange(m_isTouched[property], true)) return;
	const AnimatedValue value = m_targets[property].read();
	if (!std::exchange(m_rest.isMoved[property], true) || value != m_values[property]) {
		m_rest.values[property] = value;
	}
	m_values[property] = m_rest.values[property];
}

// What no clip moves any more goes back to where it was, unless others have changed it, and is then left alone.
void Animator::show() {
	for (std::size_t i = 0; i < m_targets.size(); ++i) {
		const AnimatedTarget target = m_targets[i]; // whoever is shown by it may hide all this
		if (m_isTouched[i]) {
			target.write(m_values[i]);
			m_values[i] = target.read(); // a whole number may have been rounded
		} else if (std::exchange(m_rest.isMoved[i], false) && target.read() == m_values[i]) {
			target.write(m_rest.values[i]);
		}
	}
}

// Calls.

void Animator::noteCalls(const AnimationClip& clip, float from, float until) {
	if (!m_makesCalls) return;
	for (const AnimationClip::Call& call : clip.calls) {
		if (call.time >= from && call.time < until) m_calls.push_back(&call);
	}
}

// The receiver of a call is found anew each time, since components come and go. A call that hides the object is the
// last.
void Animator::makeCalls() {
	for (std::size_t i = 0; i < m_calls.size(); ++i) {
		FromObject resolver(object());
		JsonReader reader(m_calls[i]->text, &resolver);
		reader.setErrorHandler([this](const std::exception& error) {
			Log::error("The animator ", m_controller->name(), " of ", object()->name(),
			           " made no call: ", error.what());
			return true;
		});
		reader.value([&] {
			Calls calls;
			readValue(reader, calls);
			calls();
		});
	}
	m_calls.clear();
}

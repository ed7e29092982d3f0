/*
 * Fills an animator controller from JSON and refuses what it doesn't understand. The content is
 * read twice: the first pass collects parameters, layers and the names of states, the second reads
 * what is in the states, which can therefore refer to states that come later. Within a state,
 * readMember goes down through objects and components until readTrack turns values into curves.
 * m_blend carries the default blend to the states announced after it, and m_lastTime the latest
 * time met in the present state.
 */
#include "engine/animate/AnimationReader.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Calls.h"

#include <map>
#include <sstream>

using Effect = AnimationTrack::Effect;

// What content calls a property, and which of its numbers it means.
struct AnimationReader::PropertyKey {
	std::string_view key, property;
	Effect effect = Effect::Set;
	int first = 0;
	int spread = 1; // how many numbers a single one stands for
};

namespace {
// The capital tells names of states, objects and components from keywords, so both can stand in
// the same JSON object. The cast is needed because isupper isn't defined for negative chars.
bool isName(std::string_view key) { return !key.empty() && std::isupper(static_cast<unsigned char>(key[0])); }

// The receiver of a call is known only when it happens; its class and operation are checked before.
class NobodyYet : public Resolver {
	// Only a class that Assets holds is looked up now; any other receiver comes back as null.
	Referent* find(std::string_view text, std::string_view wantedClass) override {
		return Assets::holds(wantedClass) ? Assets::resolver().find(text, wantedClass) : nullptr;
	}
};

// A line through the points of a clip. Where a loop ends as it began, it goes on without a bend.
Curve smooth(std::vector<Curve::Key> points, bool loops) {
	// There has to be at least one point; readTrack makes a line only together with its first.
	const std::size_t last = points.size() - 1;
	if (!loops || last < 2 || points[0].value != points[last].value) return Curve::through(std::move(points));
	const float length = points[last].time - points[0].time;
	// Each end borrows its neighbour from the other side of the loop. Points at 0, 1 and 2 with
	// the values 0, 5 and 0 get a 5 at time 3 and another at -1, so both ends are shaped by the
	// same surroundings.
	points.push_back({points[1].time + length, points[1].value});
	points.insert(points.begin(), {points[last - 1].time - length, points[last - 1].value});
	const std::vector<Curve::Key> keys = Curve::through(std::move(points)).keys();
	// The borrowed points have done their work and are cut off, so the curve covers its own time
	// again.
	return Curve({keys.begin() + 1, keys.end() - 1});
}

// Keeps each value until the next.
Curve steps(const std::vector<Curve::Key>& points) {
	std::vector<Curve::Key> keys;
	for (const Curve::Key& point : points) {
		// A second key at the same time holds the old value: 1 at 0 and 5 at 2 become (0, 1), (2,
		// 1), (2, 5), which is flat until 2.
		if (!keys.empty()) keys.push_back({point.time, keys.back().value});
		keys.push_back(point);
	}
	return Curve(std::move(keys));
}

// In place of the one that a base may have for the same numbers.
void setTrack(AnimationClip& clip, AnimationTrack track) {
	// The effect and the first number count too, so "turn" and "swing", or "color" and "alpha",
	// stay side by side.
	const auto same = std::ranges::find_if(clip.tracks, [&](const AnimationTrack& other) {
		return other.property == track.property && other.effect == track.effect && other.first == track.first;
	});
	if (same == clip.tracks.end()) {
		clip.tracks.push_back(std::move(track));
	} else {
		*same = std::move(track);
	}
}
} // namespace

AnimationReader::AnimationReader(AnimatorController& controller, std::string_view content)
    : m_controller(controller), m_content(content), m_reader(Assets::reader(content, Assets::resolver())) {
	// The first layer is there from the start, for the states that stand outside of "layers".
	m_controller.m_layers.resize(1);
}

void AnimationReader::read() {
	members([this](std::string_view key) { readNames(key); });
	// The first pass has used up the reader, so the second needs a new one at the beginning of the
	// content.
	m_reader = Assets::reader(m_content, Assets::resolver());
	members([this](std::string_view key) { readStates(key); });
	// States taken over from a base count as well.
	if (m_controller.m_layers.front().states.empty()) m_reader.refuse("An animator has states");
}

void AnimationReader::readNames(std::string_view key) {
	using Kind = AnimatorController::Parameter::Kind;
	static const std::map<std::string_view, Kind> parameters{
	    {"bools", Kind::Bool}, {"ints", Kind::Int}, {"triggers", Kind::Trigger}};
	auto& layers = m_controller.m_layers;
	if (const auto kind = parameters.find(key); kind != parameters.end()) {
		readParameters(kind->second);
	} else if (key == "use") {
		useBase();
	} else if (key == "blend") {
		// Holds for states announced from here on; those known already, also from a base, keep
		// theirs.
		m_blend = readNumber();
	} else if (key == "layers") {
		members([&](std::string_view name) {
			if (m_controller.find(layers, name) < 0) layers.push_back({std::string(name), {}});
			// Looked up after the push_back, which may have moved the layers.
			Layer& layer = layers[m_controller.find(layers, name)];
			members([&](std::string_view state) { announceState(layer, state); });
		});
	} else if (isName(key)) {
		announceState(layers.front(), key);
	} else {
		m_reader.refuse(joined("Unknown key \"", key, "\""));
	}
}

// Starts from another controller, so that only the differences need saying.
void AnimationReader::useBase() {
	// This replaces the lists as a whole, so "use" has to stand before any parameters, layers or
	// states of the content's own.
	const std::string name = m_reader.text();
	try {
		const auto base = Ref<AnimatorController>::to(m_reader.resolver()->find(name, "AnimatorController"));
		m_controller.m_parameters = base->m_parameters;
		// The tracks in the base's layers refer to properties by index, so this list has to come
		// along with them.
		m_controller.m_properties = base->m_properties;
		m_controller.m_layers = base->m_layers;
	} catch (const std::runtime_error& problem) {
		m_reader.refuse(problem.what());
	}
}

// A list of names, or names with the values that they begin with.
void AnimationReader::readParameters(AnimatorController::Parameter::Kind kind) {
	const auto add = [&](std::string_view name, float initial) {
		auto& parameters = m_controller.m_parameters;
		// A name can be given only once over all kinds, those of a base included.
		if (m_controller.find(parameters, name) >= 0) m_reader.refuse(joined("There is a \"", name, "\" already"));
		parameters.push_back({std::string(name), kind, initial});
	};
	if (m_reader.next() == JsonReader::Kind::Array) {
		m_reader.array([&] { add(m_reader.text(), 0); });
	} else {
		members([&](std::string_view name) { add(name, readNumber()); });
	}
}

// The tracks of a clip are joined differently when it loops, so that is needed first.
void AnimationReader::announceState(Layer& layer, std::string_view name) {
	// A state that a base has already is kept, and the content changes only what it mentions.
	if (m_controller.find(layer.states, name) < 0) {
		layer.states.push_back({.name = std::string(name), .blend = m_blend});
	}
	State& state = layer.states[m_controller.find(layer.states, name)];
	// A state may be null, which adds nothing to it but its name.
	if (m_reader.null()) return;
	members([&](std::string_view key) {
		if (key == "loop") {
			state.clip.loops = m_reader.boolean();
		} else {
			m_reader.skip();
		}
	});
}

void AnimationReader::readStates(std::string_view key) {
	auto& layers = m_controller.m_layers;
	if (key == "layers") {
		members([&](std::string_view name) {
			Layer& layer = layers[m_controller.find(layers, name)];
			members([&](std::string_view state) { readState(layer, state); });
		});
	} else if (isName(key)) {
		readState(layers.front(), key);
	} else {
		// The first pass has dealt with these, but their values must be passed over to get to the
		// next key.
		m_reader.skip();
	}
}

void AnimationReader::readState(Layer& layer, std::string_view name) {
	State& state = layer.states[m_controller.find(layer.states, name)];
	if (m_reader.null()) return;
	// Starts from the length that a base gave, or 0, and seconds() raises it. A new state with
	// times 0.5 and 1.2 gets 1.2, unless "length" says otherwise, even if that is shorter.
	m_lastTime = state.clip.length;
	std::optional<float> length;
	members([&](std::string_view key) {
		if (key == "length") {
			length = readNumber();
		} else if (key == "speed") {
			state.speed = readNumber();
		} else if (key == "blend") {
			state.blend = readNumber();
		} else if (key == "start") {
			if (m_reader.text() != "anywhere") m_reader.refuse("A state starts \"anywhere\", or at its beginning");
			state.startsAnywhere = true;
		} else if (key == "when" || key == "while") {
			// Takes the place of the conditions from a base, whereas "to" adds its leads after
			// those already there.
			state.entry = readConditions();
			state.lasts = key == "while";
		} else if (key == "to") {
			members([&](std::string_view target) {
				const int to = stateNamed(layer, target);
				state.leads.push_back({to, readConditions()});
			});
		} else if (key == "next") {
			state.next = stateNamed(layer, m_reader.text());
		} else if (key == "calls") {
			readCalls(state.clip);
		} else if (key == "loop") {
			m_reader.skip();
		} else {
			readMember(state.clip, "", key);
		}
	});
	state.clip.length = length.value_or(m_lastTime);
}

int AnimationReader::stateNamed(const Layer& layer, std::string_view name) {
	const int state = m_controller.find(layer.states, name);
	if (state < 0) m_reader.refuse(joined("There is no state \"", name, "\""));
	return state;
}

// "Walking", "not Walking", "Attack = 2", "Attack > 0", or several with "and" between them.
AnimatorController::Conditions AnimationReader::readConditions() {
	using Test = AnimatorController::Condition::Test;
	static const std::map<char, Test> comparisons{{'=', Test::Equal}, {'>', Test::Greater}, {'<', Test::Less}};
	AnimatorController::Conditions conditions;
	std::istringstream words(m_reader.text());
	for (std::string word; words >> word;) {
		// A bare name means that the parameter isn't 0, and "not" that it is. "not Walking and
		// Attack > 0" thus gives Walking equal to 0 and Attack greater than 0.
		AnimatorController::Condition condition{0, Test::Unequal, 0};
		if (word == "not") {
			condition.test = Test::Equal;
			words >> word;
		}
		condition.parameter = m_controller.find(m_controller.m_parameters, word);
		if (condition.parameter < 0) m_reader.refuse(joined("There is no parameter \"", word, "\""));
		// A read at the end of the text leaves the old word in place, and the parameter's name
		// would pass for what follows it. The first character of an empty word is a zero, which is
		// no comparison.
		if (!(words >> word)) word.clear();
		if (const auto comparison = comparisons.find(word[0]); comparison != comparisons.end()) {
			condition.test = comparison->second;
			if (!(words >> condition.value)) m_reader.refuse("Expected a number to compare with");
			if (!(words >> word)) word.clear();
		}
		if (!word.empty() && word != "and") m_reader.refuse(joined("Expected \"and\" instead of \"", word, "\""));
		conditions.push_back(condition);
	}
	if (conditions.empty()) m_reader.refuse("Expected a condition");
	return conditions;
}

void AnimationReader::readCalls(AnimationClip& clip) {
	// Calls from a base are dropped as a whole, not merged with the new ones.
	clip.calls.clear();
	members([&](std::string_view time) {
		// The text is parsed here just to report mistakes early; what the clip keeps is the text
		// itself.
		const std::string_view text = m_reader.raw();
		NobodyYet resolver;
		JsonReader reader = Assets::reader(text, resolver, m_content);
		Calls checked;
		readValue(reader, checked);
		clip.calls.push_back({seconds(time), std::string(text)});
	});
	// Stable, so calls at the same time stay in the order in which they were written.
	std::ranges::stable_sort(clip.calls, {}, &AnimationClip::Call::time);
}

// Something about an object, one of its components, or an object below it.
void AnimationReader::readMember(AnimationClip& clip, const std::string& path, std::string_view key) {
	// A single number for "turn" changes only the third angle, and one for "alpha" only the fourth
	// number of the colour. For "scale" it is used twice: 1.5 sets the first two numbers to 1.5
	// and leaves the third alone.
	static const PropertyKey keys[] = {
	    {"at", "at"},
	    {"move", "at", Effect::Add},
	    {"turn", "turn", Effect::Set, 2},
	    {"swing", "turn", Effect::Add, 2},
	    {"scale", "scale", Effect::Set, 0, 2},
	    {"stretch", "scale", Effect::Multiply, 0, 2},
	    {"size", "size"},
	    {"active", "active"},
	    {"color", "m_color"},
	    {"alpha", "m_color", Effect::Set, 3},
	    {"sprite", "m_sprite"},
	    {"order", "m_order"},
	    {"raise", "m_order", Effect::Add},
	};
	if (key == "active" && path.empty()) m_reader.refuse("Only a call, of Object.setActive(false), can hide all");
	if (const auto known = std::ranges::find(keys, key, &PropertyKey::key); known != std::end(keys)) {
		// The component is left open, so the first one on the object that has the field is taken.
		return readTrack(clip, {path, "", std::string(known->property)}, *known);
	}
	if (!isName(key)) m_reader.refuse(joined("Unknown key \"", key, "\""));
	// A name that is a component's class means the component; any other means an object below, so
	// that "Head" within "Body" becomes "Body/Head".
	if (const ClassInfo* info = ClassInfo::find(key); info && info->is("Component")) {
		return members([&](std::string_view field) {
			if (!info->field(field)) m_reader.refuse(joined(key, " has no field \"", field, "\""));
			readTrack(clip, {path, std::string(key), std::string(field)}, {field, field});
		});
	}
	const std::string below = joined(path, path.empty() ? "" : "/", key);
	members([&](std::string_view inner) { readMember(clip, below, inner); });
}

// A single value, or values by their times.
void AnimationReader::readTrack(AnimationClip& clip, const AnimatedProperty& property, const PropertyKey& key) {
	AnimationTrack track{.property = indexOf(property), .effect = key.effect, .first = key.first};
	std::vector<std::vector<Curve::Key>> points; // one list for each number
	bool isStraight = false, jumps = false;
	const auto readPoint = [&](float time) {
		const auto kind = m_reader.next();
		// One such point makes the whole track jump. Colours are excepted, since they are written
		// as text but consist of numbers.
		jumps |= kind == JsonReader::Kind::Bool || (kind == JsonReader::Kind::Text && key.property != "m_color");
		const std::vector<float> numbers = readNumbers(track, key);
		if (points.empty()) points.resize(numbers.size());
		// Each number has a curve of its own, so every point must supply all of them.
		if (points.size() != numbers.size()) m_reader.refuse("Expected as many numbers as at the time before");
		for (std::size_t i = 0; i < numbers.size(); ++i) points[i].push_back({time, numbers[i]});
	};
	if (m_reader.next() == JsonReader::Kind::Object) {
		members([&](std::string_view time) {
			if (time == "straight") {
				isStraight = m_reader.boolean();
			} else {
				readPoint(seconds(time));
			}
		});
	} else {
		// A single value becomes a point at time 0.
		readPoint(0);
	}
	// Curves are made only when all points are in, so "straight" may stand anywhere among the
	// times, and these in any order. Jumping goes before "straight".
	for (std::vector<Curve::Key>& line : points) {
		std::ranges::stable_sort(line, {}, &Curve::Key::time);
		track.curves.push_back(jumps        ? steps(line)
		                       : isStraight ? Curve::straight(std::move(line))
		                                    : smooth(std::move(line), clip.loops));
	}
	setTrack(clip, std::move(track));
}

// What a clip sets a property to, as numbers: a sprite by its place in the track's list.
std::vector<float> AnimationReader::readNumbers(AnimationTrack& track, const PropertyKey& key) {
	std::vector<float> numbers;
	switch (m_reader.next()) {
	case JsonReader::Kind::Bool:
	case JsonReader::Kind::Number:
		// A single number is repeated as often as the key's spread says.
		numbers.assign(key.spread, readNumber());
		break;
	case JsonReader::Kind::Array:
		readValue(m_reader, numbers);
		// Left at 2, "turn" would come to 2 + 3 = 5 numbers and be refused below.
		if (numbers.size() == 3) track.first = 0; // all three angles, not just the last
		break;
	default:
		if (key.property == "m_color") {
			Color color;
			readValue(m_reader, color);
			numbers = {color.r, color.g, color.b, color.a};
		} else {
			// Taken before the sprite is added, so it is the new one's place: 0 for the first, 1
			// for the second.
			numbers = {static_cast<float>(track.sprites.size())};
			readValue(m_reader, track.sprites.emplace_back());
		}
	}
	// The track writes from first on into a value's four numbers: "alpha" with one number comes to
	// 3 + 1 = 4 and fits, with two it wouldn't.
	if (numbers.empty() || track.first + numbers.size() > 4) m_reader.refuse("Expected one to four numbers");
	return numbers;
}

// Clips share one entry per property. The list only grows at its end, so indices given out before
// stay right.
int AnimationReader::indexOf(const AnimatedProperty& property) {
	auto& known = m_controller.m_properties;
	const auto found = std::ranges::find(known, property);
	if (found != known.end()) return static_cast<int>(found - known.begin());
	known.push_back(property);
	return static_cast<int>(known.size()) - 1;
}

float AnimationReader::readNumber() {
	// Lets true and false stand wherever a number is read, as for "active" or the first value of a
	// bool.
	if (m_reader.next() == JsonReader::Kind::Bool) return m_reader.boolean() ? 1 : 0;
	return static_cast<float>(m_reader.number());
}

float AnimationReader::seconds(std::string_view text) {
	float time = 0;
	// Text left over after the number is refused as well, such as the "s" of "1.5s".
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), time);
	if (error != std::errc() || end != text.data() + text.size()) m_reader.refuse(joined("\"", text, "\" is no time"));
	// Times of tracks and of calls both count towards the length that readState falls back on.
	m_lastTime = std::max(m_lastTime, time);
	return time;
}

/*
 * Composes templates and scenes out of YAML and writes each finished one as JSON. read() sorts the
 * members of a file into named sources and additions to other templates, and nothing is composed
 * before find() asks for a name. find() then runs apply() over the source, which copies the base
 * that "use" names and lays the author's own keys over it, and puts the fitting additions on top.
 * Since the result is kept, all sources and additions have to be read before the first find().
 * Layout::write() also passes on the places from which the parts came, so that a later complaint
 * can be led back to them.
 */
#include "pack/Layout.h"

#include "engine/base/Text.h"
#include "engine/data/ClassInfo.h"

#include <algorithm>
#include <array>
#include <ranges>
#include <set>

namespace {
// Keys of the object itself rather than of a component. writePlace() and write() look them up by
// these names, so a new one has to be added here as well, or apply() passes it on to refuseKey().
const std::set<std::string> settingKeys{"at",    "z",    "turn",  "scale",  "active",
                                        "layer", "size", "inset", "anchor", "pivot"};

// Where a rectangle hangs on its parent's: the anchors' lower left and upper right points.
const std::map<std::string, std::array<float, 4>> anchors{
    {"centre", {0.5f, 0.5f, 0.5f, 0.5f}}, {"top", {0.5f, 1, 0.5f, 1}},
    {"bottom", {0.5f, 0, 0.5f, 0}},       {"left", {0, 0.5f, 0, 0.5f}},
    {"right", {1, 0.5f, 1, 0.5f}},        {"top-left", {0, 1, 0, 1}},
    {"top-right", {1, 1, 1, 1}},          {"bottom-left", {0, 0, 0, 0}},
    {"bottom-right", {1, 0, 1, 0}},       {"stretch", {0, 0, 1, 1}},
    {"stretch-top", {0, 1, 1, 1}},        {"stretch-bottom", {0, 0, 1, 0}},
    {"stretch-left", {0, 0, 0, 1}},       {"stretch-right", {1, 0, 1, 1}},
};

// A single value counts as a list of one, so "scale: 2" and "scale: [2]" come out alike.
std::vector<float> numbers(const Source& source, std::size_t least, std::size_t most) {
	std::vector<float> values;
	for (const Source& item : source.isList() ? source.items() : std::vector{source}) values.push_back(item.number());
	if (values.size() < least || values.size() > most)
		source.fail(joined("expected ", most, most == 1 ? " number" : " numbers"));
	return values;
}

template<class Values> std::string list(const Values& values) {
	std::string text;
	for (const float value : values) text += joined(text.empty() ? "[" : ",", value);
	return text + "]";
}

bool isComponent(const std::string& name) {
	const ClassInfo* info = ClassInfo::find(name);
	return info && info->is("Component");
}

// Children start with a capital or a digit, which keeps them apart from lower-case keys such as
// "at". The cast is needed because std::isupper is undefined for a negative char, such as a byte
// of a UTF-8 letter may be.
bool mayNameChild(const std::string& key) {
	const auto first = static_cast<unsigned char>(key.front());
	return std::isupper(first) || std::isdigit(first);
}

// yaml-cpp copies a list of all nodes of a document whenever another one takes over a single value. So all templates
// are one document, to which what is made of them belongs from the start.
YAML::Node& mixedDocument() {
	static YAML::Node document(YAML::NodeType::Sequence);
	return document;
}

YAML::Node newMap() {
	YAML::Node map(YAML::NodeType::Map);
	mixedDocument().push_back(map);
	return map;
}

// A map over another one says only what differs.
YAML::Node merged(const YAML::Node& base, const YAML::Node& change) {
	// Anything but two maps is replaced whole, lists too. With {a: 1, b: {x: 1, y: 2}} as base and
	// {b: {y: 3}} as change, "a" stays, "b" is merged one level down, and the result is {a: 1, b:
	// {x: 1, y: 3}}. The result is a new map, since the base may serve other templates too.
	if (!base.IsMap() || !change.IsMap()) return change;
	YAML::Node result = newMap();
	for (const auto& pair : base) result[pair.first] = pair.second;
	for (const auto& pair : change) {
		const YAML::Node before = base[pair.first.Scalar()];
		// yaml-cpp compares a key given as a node by identity, not by its text. Without this
		// removal by text the map would hold the key twice.
		result.remove(pair.first.Scalar());
		result[pair.first] = before ? merged(before, pair.second) : pair.second;
	}
	return result;
}

template<class List, class Name> auto* findNamed(List& list, std::string_view name, Name nameOf) {
	const auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item.*nameOf == name; });
	return found == list.end() ? nullptr : &*found;
}

// A misspelt class counts as a child, and its fields as that child's keys.
[[noreturn]] void refuseKey(const Layout& layout, const Source& key) {
	const std::string problem = joined("\"", key.text(), "\" is no key");
	if (layout.name.empty()) key.fail(problem);
	key.fail(joined(problem, ", and \"", layout.name, "\" no component that could have such a field"));
}

// A child or a component that the base has.
void leaveOut(Layout& layout, const Source& part) {
	const std::string name = part.text();
	// This must come before the erasing, and holds for classes derived from Window too.
	if (const ClassInfo* info = ClassInfo::find(name); info && info->is("Window"))
		part.fail("a window can't be left out, since the way to close it would go too");
	const auto gone =
	    std::erase_if(layout.children, [&](const Layout& child) { return child.name == name; }) +
	    std::erase_if(layout.components, [&](const auto& component) { return component.className == name; });
	if (gone == 0) part.fail(joined("there is no \"", name, "\" to leave out"));
}

void setField(Layout::Component& component, const std::string& field, const Source& value) {
	const auto known = std::ranges::find(component.fields, field, [](const auto& pair) { return pair.first; });
	// A new field goes to the end, while a known one keeps its position and those parts of a map
	// that the new value doesn't mention.
	if (known == component.fields.end()) {
		component.fields.emplace_back(field, value);
	} else {
		known->second = Source(value.place().file, merged(known->second.node(), value.node()));
	}
}
} // namespace

Layout* Layout::child(std::string_view name) { return findNamed(children, name, &Layout::name); }
Layout::Component* Layout::component(std::string_view name) {
	return findNamed(components, name, &Component::className);
}

// Expects the name of a known class, which apply() makes sure of by isComponent(), as the result
// of ClassInfo::find() is used unchecked. The very same class wins over a related one that stands
// earlier.
Layout::Component* Layout::kindred(std::string_view name) {
	if (Component* same = component(name)) return same;
	const auto found = std::ranges::find_if(components, [&](const Component& other) {
		return ClassInfo::find(name)->is(other.className) || ClassInfo::find(other.className)->is(name);
	});
	return found == components.end() ? nullptr : &*found;
}

const Source* Layout::setting(const std::string& key) const {
	const auto found = settings.find(key);
	return found == settings.end() ? nullptr : &found->second;
}

// The name comes first, so that whatever follows, here and in writePlace(), can begin with its own
// comma.
void Layout::write(Output& output) const {
	output.put(place, joined("{\"name\":", Output::quoted(name)));
	writePlace(output);
	for (const char* key : {"active", "layer"}) {
		if (const Source* value = setting(key)) {
			output.put(joined(",\"", key, "\":"));
			output.value(*value);
		}
	}
	output.put(",\"components\":[");
	for (const Component& component : components) {
		if (&component != &components.front()) output.put(",");
		output.put(component.place, joined("{\"", component.className, "\":{"));
		for (const auto& [field, value] : component.fields) {
			if (&field != &component.fields.front().first) output.put(",");
			output.put(value.place(), joined(Output::quoted(field), ":"));
			output.value(value);
		}
		output.put("}}");
	}
	output.put("],\"children\":[");
	for (const Layout& child : children) {
		if (&child != &children.front()) output.put(",");
		child.write(output);
	}
	output.put("]}");
}

void Layout::writePlace(Output& output) const {
	// These defaults hold for what neither the base nor the object says: in the middle, 100 by
	// 100, without insets.
	std::vector<float> at{0, 0}, size{100, 100}, inset{0, 0, 0, 0};
	if (const Source* source = setting("at")) at = numbers(*source, 2, 2);
	const Source* z = setting("z");
	if (const Source* source = setting("turn")) {
		auto turn = numbers(*source, 1, 3);
		// One number turns about the third axis, so "turn: 90" becomes [0,0,90].
		output.put(joined(",\"turn\":", turn.size() == 1 ? list(std::array{0.0f, 0.0f, turn[0]}) : list(turn)));
	}
	if (const Source* source = setting("scale")) {
		auto scale = numbers(*source, 1, 3);
		// One number scales width and height alike and leaves depth as it is: 2 becomes [2,2],
		// then [2,2,1].
		if (scale.size() == 1) scale.push_back(scale[0]);
		if (scale.size() == 2) scale.push_back(1);
		output.put(joined(",\"scale\":", list(scale)));
	}

	std::array<float, 4> anchor = anchors.at("centre");
	const Source* anchorSource = setting("anchor");
	if (anchorSource && anchorSource->isList()) {
		std::ranges::copy(numbers(*anchorSource, 4, 4), anchor.begin());
	} else if (anchorSource) {
		const auto found = anchors.find(anchorSource->text());
		if (found == anchors.end()) anchorSource->fail(joined("unknown anchor \"", anchorSource->text(), "\""));
		anchor = found->second;
	}
	// One of these four keys is enough to make the object a rectangle with "anchors" and "frame".
	// Without them it is a mere point with a depth.
	const bool hasRect = anchorSource || setting("size") || setting("inset") || setting("pivot");
	if (!hasRect) {
		output.put(joined(",\"at\":", list(std::array{at[0], at[1], z ? numbers(*z, 1, 1)[0] : 0})));
		return;
	}
	if (const Source* source = setting("size")) size = numbers(*source, 2, 2);
	if (const Source* source = setting("inset")) inset = numbers(*source, 4, 4);
	// Something in a corner hangs there by its own corner.
	std::vector<float> pivot{(anchor[0] + anchor[2]) / 2, (anchor[1] + anchor[3]) / 2};
	if (const Source* source = setting("pivot")) pivot = numbers(*source, 2, 2);
	for (const int axis : {0, 1}) {
		// Where both anchors of an axis are the same, "size" counts and "inset" doesn't. Where
		// they differ, the rectangle stretches with its parent and it is the other way round.
		if (anchor[axis] == anchor[axis + 2]) continue;
		// Here the size is the difference from the space between the anchors. Insets are left,
		// bottom, right, top: with 10 at the left, 20 at the right and the pivot at 0.5, the size
		// is -30 and the position 10 - 30 * 0.5 = -5.
		size[axis] = -inset[axis] - inset[axis + 2];
		at[axis] += inset[axis] + size[axis] * pivot[axis];
	}
	output.put(joined(",\"anchors\":", list(anchor),
	                  ",\"frame\":", list(std::array{pivot[0], pivot[1], at[0], at[1], size[0], size[1]})));
}

void Layouts::read(const Source& file) {
	constexpr std::string_view addTo = "add to ";
	for (const auto& [name, key, source] : file.members()) {
		if (name.starts_with(addTo)) {
			keepAddition(std::string_view(name).substr(addTo.size()), key, source);
		} else {
			add(name, source);
		}
	}
}

void Layouts::keepAddition(std::string_view target, const Source& key, const Source& parts) {
	mixedDocument().push_back(parts.node());
	Addition addition{.key = key, .parts = parts};
	for (const auto step : std::views::split(target, '/')) {
		const std::string name(step.begin(), step.end());
		// A scene's name has two steps, any other template's one. "MainUI/Bottom" gives the root
		// "MainUI" and the path "Bottom", while "scenes/Game/Canvas" gives the root "scenes/Game"
		// and the path "Canvas".
		if (addition.root.empty()) {
			addition.root = name;
		} else if (addition.root == "scenes") {
			addition.root += "/" + name;
		} else {
			addition.path.push_back(name);
		}
	}
	const auto depth = [](const Addition& other) { return other.path.size(); };
	// Sorted by depth, and in the order of reading where the depth is the same, because
	// upper_bound inserts behind its equals.
	m_additions.insert(std::ranges::upper_bound(m_additions, depth(addition), {}, depth), addition);
}

// To be called when everything has been read, since an addition may come before its template.
void Layouts::checkAdditions() const {
	for (const Addition& addition : m_additions) {
		if (!m_sources.contains(addition.root))
			addition.key.fail(joined("there is no template \"", addition.root, "\""));
	}
}

// An addition takes nothing away and doubles no child, so that two areas can't undo each other's work unnoticed.
void Layouts::applyAddition(Layout& root, const Addition& addition) {
	Layout* object = &root;
	for (const std::string& name : addition.path) {
		object = object->child(name);
		if (!object) addition.key.fail(joined("there is no \"", name, "\" to add to"));
	}
	for (const auto& [name, key, unused] : addition.parts.members()) {
		if (name == "use" || name == "without") key.fail(joined("an addition can't say \"", name, "\""));
		if (object->child(name)) key.fail(joined("\"", name, "\" is there already"));
	}
	claimKeys(*object, addition);
	// apply() sets the place to that of its source. The object still belongs to the file that made
	// it, so its own place is put back.
	const Place place = object->place;
	apply(*object, addition.parts);
	object->place = place;
}

// Two additions may not give one key or field different values, since only the order of the files would decide.
void Layouts::claimKeys(const Layout& object, const Addition& addition) {
	std::string path = addition.root + "/";
	for (const std::string& name : addition.path) path += name + "/";
	const auto claim = [&](const std::string& target, const Source& value) {
		// emplace leaves an earlier claim as it is and returns it, so the first value is what
		// later ones are compared with. Two additions that say the same get along.
		const Source& first = m_claimed.emplace(path + target, value).first->second;
		if (YAML::Dump(first.node()) == YAML::Dump(value.node())) return;
		value.fail(joined("\"", path, target, "\" is set in ", first.place().file, " as well"));
	};
	for (const auto& [key, keySource, value] : addition.parts.members()) {
		// Short keys are claimed by what they set, not by their own names. So a key of "MainUI"
		// that sets "Label/LocalizeText.m_text" meets an addition to "MainUI/Label" that sets that
		// field directly: both claim "MainUI/Label/LocalizeText.m_text".
		if (const auto shortKey = object.shortKeys.find(key); shortKey != object.shortKeys.end()) {
			for (const std::string& target : shortKey->second) claim(target, value);
		} else if (settingKeys.contains(key)) {
			claim(key, value);
		} else if (isComponent(key)) {
			for (const auto& [field, fieldSource, fieldValue] : value.members())
				claim(joined(key, ".", field), fieldValue);
		}
	}
}

void Layouts::add(const std::string& name, Source source) {
	mixedDocument().push_back(source.node());
	const auto [known, isNew] = m_sources.emplace(name, source);
	if (!isNew) source.fail(joined("\"", name, "\" stands in ", known->second.place().file, " as well"));
	m_names.push_back(name);
}

const Layout& Layouts::find(const std::string& name, const Source& asker) {
	// References into a std::map outlast later insertions, so a caller may keep the result while
	// more templates are composed.
	if (const auto found = m_finished.find(name); found != m_finished.end()) return found->second;
	const auto source = m_sources.find(name);
	if (source == m_sources.end()) asker.fail(joined("there is no template \"", name, "\""));
	// m_composing holds the names whose composing has begun and not ended. If A uses B and B uses
	// A, the second request for A finds it in there, instead of recursing without end.
	if (std::ranges::count(m_composing, name) > 0) asker.fail(joined("\"", name, "\" is built from itself"));
	m_composing.push_back(name);
	Layout layout;
	try {
		apply(layout, source->second);
		// Additions belong to the finished template, so whoever uses it gets them too.
		for (const Addition& addition : m_additions) {
			if (addition.root == name) applyAddition(layout, addition);
		}
	} catch (...) {
		// A caller may go on with other templates after an error, and a name left behind would
		// make them look as if they were built from themselves.
		m_composing.pop_back();
		throw;
	}
	// "scenes/Game" becomes "Game"; without a slash rfind gives npos, and npos + 1 is 0, so the
	// name stays whole. It is set this late because refuseKey() tells a template by its empty name
	// from a child.
	layout.name = name.substr(name.rfind('/') + 1);
	m_composing.pop_back();
	return m_finished.emplace(name, std::move(layout)).first->second;
}

void Layouts::apply(Layout& layout, const Source& source) {
	// The base comes first, wherever "use" stands among the keys, since assigning it replaces all
	// that the layout held, its name included.
	if (const Source use = source.member("use"); use.node().IsDefined()) {
		const std::string name = layout.name;
		layout = find(use.text(), use);
		layout.name = name;
	}
	layout.place = source.place();
	for (const auto& [key, keySource, value] : source.members()) {
		if (key == "use") continue;
		// The other keys work in the order in which they are written. A child left out here can be
		// made anew by a later key, and a short key has to be declared by "sets" before it is
		// used.
		if (key == "without") {
			for (const Source& part : value.isList() ? value.items() : std::vector{value}) leaveOut(layout, part);
		} else if (key == "sets") {
			for (const auto& [shortKey, unused, target] : value.members()) {
				// Declaring an inherited short key again replaces its targets and doesn't add to
				// them.
				auto& targets = layout.shortKeys[shortKey] = {};
				for (const Source& one : target.isList() ? target.items() : std::vector{target})
					targets.push_back(one.text());
			}
		} else if (layout.shortKeys.contains(key)) {
			// Short keys are asked for before settings and components, so a template can give a
			// key such as "size" a meaning of its own.
			applyShortKey(layout, key, value, keySource);
		} else if (settingKeys.contains(key)) {
			layout.settings[key] = value;
		} else if (isComponent(key)) {
			Layout::Component* component = layout.kindred(key);
			if (!component) component = &layout.components.emplace_back(key, keySource.place());
			// The more derived class wins, whichever of the two the base or the object names, and
			// the fields set so far stay.
			if (ClassInfo::find(key)->is(component->className)) component->className = key;
			for (const auto& [field, fieldSource, fieldValue] : value.members())
				setField(*component, field, fieldValue);
		} else if (mayNameChild(key) && !value.node().IsScalar()) {
			Layout* child = layout.child(key);
			if (!child) {
				child = &layout.children.emplace_back();
				child->name = key;
			}
			apply(*child, value);
		} else {
			refuseKey(layout, keySource);
		}
	}
}

// "Label/LocalizeText.m_text" is a field, "Label.m_style.size" a part of one, "Panel.size" a key of the object below.
void Layouts::applyShortKey(Layout& layout, const std::string& key, const Source& value, const Source& asker) {
	for (const std::string& target : layout.shortKeys.at(key)) {
		Layout* object = &layout;
		std::string_view rest = target;
		// Each slash leads one child down, and what remains after the last is a key or field of
		// the object reached.
		for (auto slash = rest.find('/'); slash != rest.npos; slash = rest.find('/')) {
			object = object->child(rest.substr(0, slash));
			if (!object) asker.fail(joined("\"", key, "\" sets \"", target, "\", which isn't there"));
			rest.remove_prefix(slash + 1);
		}
		const auto dot = rest.find('.');
		const std::string owner(rest.substr(0, dot));
		// A first part that is no component names one more child. A component stays in the text
		// and becomes the outermost key below.
		if (dot != rest.npos && !isComponent(owner)) {
			object = object->child(owner);
			if (!object) asker.fail(joined("\"", key, "\" sets \"", target, "\", which isn't there"));
			rest.remove_prefix(dot + 1);
		}
		YAML::Node change = value.node();
		// Builds the maps from the inside out. "Label.m_style.size" with 30 gives {size: 30}, then
		// {m_style: {size: 30}}, then {Label: {m_style: {size: 30}}}, which apply() can treat as
		// if the author had written it.
		while (!rest.empty()) {
			const auto dot = rest.rfind('.');
			YAML::Node outer = newMap();
			outer[std::string(rest.substr(dot + 1))] = change;
			// reset() makes the variable refer to another node. An assignment would change the
			// node it refers to, which is the author's value and by now lies inside `outer`.
			change.reset(outer);
			rest = rest.substr(0, dot == rest.npos ? 0 : dot);
		}
		const Place place = object->place;
		apply(*object, Source(value.place().file, change));
		object->place = place;
	}
}

#pragma once

#include "pack/Source.h"

#include <map>
#include <memory>

// An object as an author laid it out: what its base says, and over it what it says itself.
struct Layout {
	std::string name;
	Place place;
	std::map<std::string, Source> settings; // keys such as "at" and "size"
	std::map<std::string, std::vector<std::string>> shortKeys;
	struct Component {
		std::string className;
		Place place;
		std::vector<std::pair<std::string, Source>> fields;
	};
	std::vector<Component> components;
	std::vector<Layout> children;

	Layout* child(std::string_view name);
	Component* component(std::string_view className);
	// The component of that class, of one of its bases or of a class derived from it.
	Component* kindred(std::string_view className);
	void write(Output& output) const;

private:
	void writePlace(Output& output) const;
	const Source* setting(const std::string& key) const;
};

// Composes templates out of each other.
class Layouts {
public:
	// A file of templates by their names. Under a key such as "add to MainUI/Bottom" or "add to scenes/Game" it holds
	// new children, components and keys for an object of another file.
	void read(const Source& file);
	void add(const std::string& name, Source source);
	// Refuses what is added to a template that doesn't exist.
	void checkAdditions() const;
	const std::vector<std::string>& names() const { return m_names; }
	const Layout& find(const std::string& name, const Source& asker);

private:
	struct Addition {
		std::string root;              // the template or scene
		std::vector<std::string> path; // the object below it
		Source key, parts;
	};
	void keepAddition(std::string_view target, const Source& key, const Source& parts);
	void applyAddition(Layout& root, const Addition& addition);
	void claimKeys(const Layout& object, const Addition& addition);
	void apply(Layout& layout, const Source& source);
	void applyShortKey(Layout& layout, const std::string& key, const Source& value, const Source& asker);

	std::vector<std::string> m_names;
	std::map<std::string, Source> m_sources;
	std::vector<Addition> m_additions;       // outer objects first, since one addition may go into another
	std::map<std::string, Source> m_claimed; // what additions have set, by object and key or field
	std::map<std::string, Layout> m_finished;
	std::vector<std::string> m_composing; // to notice templates that are built from themselves
};

#pragma once

#include <map>
#include <string>

// Colours by name. Of every colour "x" there are also "x-dark", its shade, and "x-light", its shine, unless
// they were given.
class Palette {
public:
	// The value is "#rrggbb" or the name of another colour.
	void set(const std::string& name, const std::string& value) { m_colours[name] = value; }
	// The value of a name as "#rrggbb"; values and "none" stay as they are. Throws for what is no colour.
	std::string value(const std::string& name) const { return value(name, 0); }

private:
	std::string value(const std::string& name, int steps) const;

	std::map<std::string, std::string> m_colours;
};

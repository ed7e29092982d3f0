#pragma once

#include "engine/base/Ref.h"

#include <string>

// Anything that comes from the game's content and is shared by all who use it: a sprite, a sound, a template,
// a settings record. There is one object for each asset, so assets can be compared by identity.
class Asset : public Referent {
public:
	const std::string& name() const { return m_name; }
	void setName(std::string name) { m_name = std::move(name); }

private:
	std::string m_name;
};

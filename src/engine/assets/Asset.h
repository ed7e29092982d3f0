#pragma once

#include "engine/data/Fields.h"

#include <memory>
#include <string>
#include <string_view>

// Anything that comes from the game's content and is shared by all who use it: a sprite, a sound, a template,
// a settings record. There is one object for each asset, so assets can be compared by identity. A class of records
// derives from it and lists its fields; authors write them under content/data.
class Asset : public Referent {
public:
	const std::string& name() const { return m_name; }
	void setName(std::string name) { m_name = std::move(name); }
	std::string described() const override { return m_name; }

	// Takes over what a bundle holds of it: JSON that names its listed fields. Others may refer to the asset already.
	virtual void read(std::string_view content);

private:
	std::string m_name;

	FIELDS(Asset)
};

// How assets of one class are made from what a bundle holds of them. Classes without a maker of their own are
// records: made empty, their fields then read from JSON.
class AssetMaker {
public:
	// The content is only there during the call.
	using Make = std::unique_ptr<Asset> (*)(std::string_view content);
	AssetMaker(std::string_view className, Make make);
	static Make find(std::string_view className);
};

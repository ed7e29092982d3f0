#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

// A file of packed content. Opening it reads only its list; each asset is read and checked when it is asked for.
// A damaged file is refused, a damaged asset reads as missing.
class Bundle : public Referent {
public:
	struct Entry {
		std::string className;
		std::string path; // "ShopItems/gold.small"; its last part is the asset's name
		std::uint64_t offset = 0;
		std::uint64_t size = 0;
		std::uint64_t check = 0;
		std::unique_ptr<Asset> asset;
		bool failed = false;

		std::string_view name() const { return std::string_view(path).substr(path.rfind('/') + 1); }
		bool fits(std::string_view wantedClass) const;
	};

	// Throws std::runtime_error, saying what is wrong with the file.
	explicit Bundle(const std::filesystem::path& file);

	const std::string& name() const { return m_name; }
	std::vector<Entry>& entries() { return m_entries; }
	// Finds an entry by its path or by its name alone.
	Entry* find(std::string_view name, std::string_view wantedClass);
	// What the file holds of an asset, or nothing when it is damaged.
	std::optional<std::string> content(const Entry& entry) const;

	struct Packed {
		std::string className, path, content;
	};
	static void write(const std::filesystem::path& file, const std::vector<Packed>& assets);

private:
	struct Close {
		void operator()(std::FILE* file) const { std::fclose(file); }
	};

	std::filesystem::path m_path;
	std::string m_name;
	std::unique_ptr<std::FILE, Close> m_file;
	std::vector<Entry> m_entries;
	std::multimap<std::string_view, Entry*> m_byName;
};

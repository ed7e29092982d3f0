/*
 * Writes and opens files of packed content. Opening checks the head and the list, turns the listed
 * places into positions in the file and indexes the entries by path and by name; content() then
 * reads one asset at a time through the same open file. In write(), listOf first settles where
 * each content will lie, and the contents must then go out in just that order, without the
 * repeated ones.
 */
#include "engine/assets/Bundle.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Log.h"
#include "engine/data/Fields.h"

#include <array>
#include <cstring>

namespace {
// The file begins with this mark, the length of its list and the list's check sum; then the list, then the content.
constexpr std::string_view mark = "TWBUNDL1";
// Goes to and from the file as raw bytes, so the order and the widths of these fields, 24 bytes in
// all, belong to the format, as does the machine's byte order.
struct Head {
	std::array<char, 8> mark;
	std::uint64_t listSize;
	std::uint64_t listCheck;
};
constexpr std::uint64_t largestList = 64 << 20;

// An asset's line in the list: its class, its path, where its content begins after the list, its size and check sum.
Bundle::Entry readEntry(JsonReader& reader) {
	Bundle::Entry entry;
	int part = 0;
	reader.array([&] {
		switch (part++) {
		case 0:
			entry.className = reader.text();
			break;
		case 1:
			entry.path = reader.text();
			break;
		case 2:
			entry.offset = static_cast<std::uint64_t>(reader.integer());
			break;
		case 3:
			entry.size = static_cast<std::uint64_t>(reader.integer());
			break;
		default:
			// Check sums may use the whole unsigned range but are listed as signed integers: the
			// largest one is written as -1, and this cast brings it back.
			entry.check = static_cast<std::uint64_t>(reader.integer());
		}
	});
	return entry;
}

using Places = std::map<std::string_view, std::uint64_t>; // what several assets have alike is kept once

std::string listOf(const std::vector<Bundle::Packed>& assets, Places& places) {
	JsonWriter list;
	std::uint64_t size = 0;
	list.beginArray();
	for (const Bundle::Packed& asset : assets) {
		list.beginArray();
		list.value(std::string_view(asset.className));
		list.value(std::string_view(asset.path));
		// Places count from the end of the list, whose own length isn't known yet. Contents "abc",
		// "xy", "abc" get the places 0, 3 and 0. The keys are views into the assets, which must
		// outlive the map.
		const auto [place, isNew] = places.emplace(asset.content, size);
		if (isNew) size += asset.content.size();
		list.value(static_cast<std::int64_t>(place->second));
		list.value(static_cast<std::int64_t>(asset.content.size()));
		list.value(static_cast<std::int64_t>(checkSum(asset.content)));
		list.endArray();
	}
	list.endArray();
	return std::string(list.text());
}
} // namespace

bool Bundle::Entry::fits(std::string_view wantedClass) const {
	if (className == wantedClass || wantedClass == "Asset") return true;
	const ClassInfo* info = ClassInfo::find(className);
	return info && info->is(wantedClass);
}

Bundle::Bundle(const std::filesystem::path& file)
    : m_path(file), m_name(file.stem()), m_file(std::fopen(file.c_str(), "rb")) {
	if (!m_file) throw std::runtime_error(joined("can't open ", file.string(), ": ", std::strerror(errno)));
	const auto broken = [&] { return std::runtime_error(joined(file.string(), " is damaged")); };
	const std::uint64_t fileSize = std::filesystem::file_size(file);
	Head head;
	if (std::fread(&head, sizeof head, 1, m_file.get()) != 1 || std::string_view(head.mark.data(), 8) != mark) {
		throw std::runtime_error(joined(file.string(), " is no bundle of this game"));
	}
	if (head.listSize > largestList || head.listSize > fileSize - sizeof head) throw broken();
	std::string list(head.listSize, '\0');
	if (std::fread(list.data(), 1, list.size(), m_file.get()) != list.size() || checkSum(list) != head.listCheck) {
		throw broken();
	}

	const std::uint64_t start = sizeof head + list.size();
	JsonReader reader(list);
	reader.array([&] {
		Entry entry = readEntry(reader);
		entry.offset += start;
		// Compared this way round since offset plus size could overflow. In a file of 1000 bytes,
		// an entry of 300 may begin at 700 at the latest.
		if (entry.size > fileSize || entry.offset > fileSize - entry.size) throw broken();
		m_entries.push_back(std::move(entry));
	});
	// Indexed only once the list is complete, because the index points into the vector, which
	// moves its entries as it grows.
	for (Entry& entry : m_entries) {
		m_byName.emplace(entry.path, &entry);
		if (entry.name() != entry.path) m_byName.emplace(entry.name(), &entry);
	}
}

Bundle::Entry* Bundle::find(std::string_view name, std::string_view wantedClass) {
	const auto [first, last] = m_byName.equal_range(name);
	for (auto found = first; found != last; ++found) {
		if (found->second->fits(wantedClass)) return found->second;
	}
	return nullptr;
}

std::optional<std::string> Bundle::content(const Entry& entry) const {
	std::string content(entry.size, '\0');
	if (std::fseek(m_file.get(), static_cast<long>(entry.offset), SEEK_SET) != 0 ||
	    std::fread(content.data(), 1, content.size(), m_file.get()) != content.size() ||
	    checkSum(content) != entry.check) {
		Log::error(m_path.native(), " is damaged where it holds ", entry.path);
		return std::nullopt;
	}
	return content;
}

void Bundle::write(const std::filesystem::path& file, const std::vector<Packed>& assets) {
	Places places;
	const std::string list = listOf(assets, places);
	Head head{{}, list.size(), checkSum(list)};
	std::copy(mark.begin(), mark.end(), head.mark.begin());
	const auto unfinished = std::filesystem::path(file).concat(".tmp");
	const std::unique_ptr<std::FILE, Close> out(std::fopen(unfinished.c_str(), "wb"));
	const auto require = [&](bool done) {
		if (!done) throw std::runtime_error(joined("can't write ", unfinished.string(), ": ", std::strerror(errno)));
	};
	const auto put = [&](const void* bytes, std::size_t size) {
		require(std::fwrite(bytes, 1, size, out.get()) == size);
	};
	require(out != nullptr);
	put(&head, sizeof head);
	put(list.data(), list.size());
	for (const Packed& asset : assets) {
		const auto place = places.find(asset.content);
		// Erased after its first writing, so a content that several assets share isn't written
		// again.
		if (place == places.end()) continue;
		put(asset.content.data(), asset.content.size());
		places.erase(place);
	}
	// Brings out late write errors before the rename, so that a failed run leaves the former
	// bundle in place.
	require(std::fflush(out.get()) == 0);
	std::filesystem::rename(unfinished, file);
}

/*
 * Turns entries of the opened bundles into shared assets, each at its first request. Requests by
 * name walk the bundles in the order of opening and end in load(bundle, entry), which leaves the
 * asset in its entry for later requests. While a record is read, its references come back through
 * ByName into the same load, so loading nests. The lists behind loadAll point straight into the
 * bundles, which is why open and close throw them away first.
 */
#include "engine/assets/Assets.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <cstdlib>

namespace {
std::vector<std::unique_ptr<Bundle>>& openBundles() {
	static std::vector<std::unique_ptr<Bundle>> bundles;
	return bundles;
}
// Made at the first call, since AssetMaker objects in other files register while statics are still
// being set up, in no fixed order between files. The keys are views, so a class name must outlast
// the map, as a literal does.
std::map<std::string_view, AssetMaker::Make, std::less<>>& makers() {
	static std::map<std::string_view, AssetMaker::Make, std::less<>> makers;
	return makers;
}
// The lists that were asked for so far, by folder and class. They hold until a bundle comes or goes.
using Listed = std::vector<std::pair<Bundle*, Bundle::Entry*>>;
std::map<std::pair<std::string, std::string>, Listed> s_lists;
Assets::Judge s_judge;
// The entry whose content is being read, null outside load. Readers made meanwhile name it in
// their errors; load puts the outer one back, as reading may load others.
const Bundle::Entry* s_reading = nullptr;

Listed listed(std::string_view folder, std::string_view wantedClass) {
	Listed found;
	// The slash keeps a folder from matching its namesakes: "Shop" becomes "Shop/", which
	// "ShopItems/gold.small" doesn't start with.
	const std::string start = folder.empty() ? "" : joined(folder, "/");
	for (const auto& bundle : openBundles()) {
		for (Bundle::Entry& entry : bundle->entries()) {
			if (entry.path.starts_with(start) && entry.fits(wantedClass)) found.emplace_back(bundle.get(), &entry);
		}
	}
	return found;
}

class ByName : public Resolver {
	Referent* find(std::string_view text, std::string_view wantedClass) override {
		if (text.empty()) return nullptr;
		for (const Ref<Bundle>& bundle : Assets::bundles()) {
			Bundle::Entry* entry = bundle->find(text, wantedClass);
			if (!entry) continue;
			// An entry that can't be loaded doesn't end the search here; a later bundle may have
			// another.
			if (const Ref<Asset> asset = Assets::load(*bundle, *entry)) return asset.get();
		}
		throw std::runtime_error(joined("There is no ", wantedClass, " \"", text, "\""));
	}
};
} // namespace

AssetMaker::AssetMaker(std::string_view className, Make make) { makers()[className] = make; }

AssetMaker::Make AssetMaker::find(std::string_view className) {
	const auto found = makers().find(className);
	return found == makers().end() ? nullptr : found->second;
}

Ref<Bundle> Assets::open(const std::filesystem::path& file) {
	s_lists.clear();
	return openBundles().emplace_back(std::make_unique<Bundle>(file)).get();
}

Ref<Bundle> Assets::bundle(std::string_view name) {
	for (const auto& bundle : openBundles()) {
		if (bundle->name() == name) return bundle.get();
	}
	return {};
}

std::vector<Ref<Bundle>> Assets::bundles() {
	std::vector<Ref<Bundle>> bundles;
	for (const auto& bundle : openBundles()) bundles.emplace_back(bundle.get());
	return bundles;
}

void Assets::close(Ref<Bundle> bundle) {
	s_lists.clear();
	std::erase_if(openBundles(), [&](const auto& open) { return open.get() == bundle.get(); });
}

std::filesystem::path Assets::folder() {
	if (const char* chosen = std::getenv("TARNWICK_CONTENT")) return chosen;
	return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
}

void Assets::openBuiltIn() {
	if (!bundle("resources")) open(folder() / "resources.bundle");
}

void Assets::openDelivered() {
	for (const auto& file : std::filesystem::directory_iterator(deliveryFolder())) open(file);
}

Resolver& Assets::resolver() {
	static ByName byName;
	return byName;
}

void Assets::setJudge(Judge judge) { s_judge = std::move(judge); }

bool Assets::isJudged() { return bool(s_judge); }

Bundle::Entry* Assets::entry(std::string_view name, std::string_view wantedClass) {
	for (const auto& bundle : openBundles()) {
		if (Bundle::Entry* entry = bundle->find(name, wantedClass)) return entry;
	}
	return nullptr;
}

bool Assets::holds(std::string_view className) {
	const ClassInfo* info = ClassInfo::find(className);
	return AssetMaker::find(className) || (info && info->is("Asset"));
}

Ref<Asset> Assets::load(std::string_view name, std::string_view wantedClass) {
	for (const auto& bundle : openBundles()) {
		if (Bundle::Entry* entry = bundle->find(name, wantedClass)) return load(*bundle, *entry);
	}
	Log::warning("There is no ", wantedClass, " \"", name, "\"");
	return {};
}

Ref<Asset> Assets::loadFrom(Ref<Bundle> bundle, std::string_view name, std::string_view wantedClass) {
	Bundle::Entry* const entry = bundle ? bundle->find(name, wantedClass) : nullptr;
	return entry ? load(*bundle, *entry) : Ref<Asset>();
}

std::vector<Ref<Asset>> Assets::loadAll(std::string_view folder, std::string_view wantedClass) {
	const auto [list, isNew] = s_lists.try_emplace({std::string(folder), std::string(wantedClass)});
	if (isNew) list->second = listed(folder, wantedClass);
	std::vector<Ref<Asset>> all;
	// Loading in this loop must not open or close a bundle, which would destroy the list being
	// walked. Nested calls of loadAll don't disturb it, as a map's elements stay in place when
	// others are added.
	for (const auto& [bundle, entry] : list->second) {
		if (const Ref<Asset> asset = load(*bundle, *entry)) all.push_back(asset);
	}
	return all;
}

Ref<Asset> Assets::load(Bundle& bundle, Bundle::Entry& entry) {
	// A failed entry isn't tried again. A record still being read is returned as it is, which ends
	// circles of references.
	if (entry.asset || entry.failed) return entry.asset.get();
	const auto content = bundle.content(entry);
	entry.failed = !content;
	if (!content) return {};
	const auto* outer = std::exchange(s_reading, &entry);
	try {
		if (const auto make = AssetMaker::find(entry.className)) {
			// A maker's asset reaches its entry only after make returns, so a maker must not
			// follow references that lead back to itself.
			entry.asset = make(*content);
			entry.asset->setName(std::string(entry.name()));
		} else {
			const ClassInfo* info = ClassInfo::find(entry.className);
			if (!info || !info->create || !info->is("Asset"))
				throw std::runtime_error(joined(entry.className, " is no asset"));
			// Known before it is read, so that assets may refer to each other.
			entry.asset.reset(static_cast<Asset*>(info->referent(info->create())));
			entry.asset->setName(std::string(entry.name()));
			entry.asset->read(*content);
		}
	} catch (const std::exception& error) {
		// A record that was made before the error stays, with the fields read so far. What was
		// never made is marked as failed, and later requests get nothing.
		entry.failed = !entry.asset;
		if (s_judge) {
			const auto* located = dynamic_cast<const JsonError*>(&error);
			s_judge(entry, located ? *located : JsonError(error.what(), 1, false));
		} else {
			Log::error("Can't read ", entry.path, ": ", error.what());
		}
	}
	s_reading = outer;
	return entry.asset.get();
}

void Asset::read(std::string_view content) {
	const ClassInfo& info = ClassInfo::of(*this);
	JsonReader reader = Assets::reader(content, Assets::resolver());
	info.read(reader, info.self(this));
}

JsonReader Assets::reader(std::string_view text, Resolver& resolver, std::string_view document) {
	JsonReader reader(text, &resolver, document);
	// The entry is noted when the reader is made, since s_reading may have moved on by the time of
	// an error.
	reader.setErrorHandler([entry = s_reading](const std::exception& error) {
		if (s_judge) return s_judge(*entry, dynamic_cast<const JsonError&>(error));
		Log::warning("In ", entry ? entry->path : "content", ": ", error.what());
		return true;
	});
	if (s_judge) reader.refuseUnknown();
	return reader;
}

#pragma once

#include "engine/assets/Bundle.h"
#include "engine/data/Fields.h"

#include <vector>

// All content of the opened bundles, by name.
class Assets {
public:
	// The asset of that class; a missing one is empty and said in the log. Found by name ("coin") or by path
	// ("ShopItems/gold.small").
	template<class T> static Ref<T> find(std::string_view name) { return load(name, typeName<T>()).template as<T>(); }
	template<class T> static bool has(std::string_view name) { return entry(name, typeName<T>()) != nullptr; }
	// Whether things of that class are assets.
	static bool holds(std::string_view className);
	// The asset that bears its class's name, as settings do.
	template<class T> static const T& settings() {
		static Ref<T> asset;
		if (!asset) asset = find<T>(typeName<T>());
		return *asset;
	}
	// Every asset of a class in a folder and those below it, in the order in which they were written down.
	template<class T> static std::vector<Ref<T>> all(std::string_view folder = {}) {
		std::vector<Ref<T>> found;
		for (const Ref<Asset>& asset : loadAll(folder, typeName<T>())) found.push_back(asset.template as<T>());
		return found;
	}
	// From one bundle alone; without a line in the log when it isn't there.
	template<class T> static Ref<T> findIn(Ref<Bundle> bundle, std::string_view name) {
		return loadFrom(bundle, name, typeName<T>()).template as<T>();
	}

	// Bundles opened later don't hide what is there already.
	static Ref<Bundle> open(const std::filesystem::path& file);
	static Ref<Bundle> bundle(std::string_view name);
	static std::vector<Ref<Bundle>> bundles();
	// Its assets go with it.
	static void close(Ref<Bundle> bundle);
	// What the program can't start without.
	static void openBuiltIn();
	// At once all that the game has delivered bundle by bundle, for tools and tests.
	static void openDelivered();
	static std::filesystem::path folder();
	static std::filesystem::path deliveryFolder() { return folder() / "delivery"; }

	static Resolver& resolver();
	// While content is packed, whatever doesn't fit is an error; while the game runs, it is logged and left out.
	using Judge = std::function<bool(const Bundle::Entry&, const JsonError&)>;
	static void setJudge(Judge judge);
	static bool isJudged();
	static Ref<Asset> load(Bundle& bundle, Bundle::Entry& entry);
	// A reader by those rules, for a document or a part of it.
	static JsonReader reader(std::string_view text, Resolver& resolver, std::string_view document = {});

private:
	static Bundle::Entry* entry(std::string_view name, std::string_view wantedClass);
	static Ref<Asset> load(std::string_view name, std::string_view wantedClass);
	static std::vector<Ref<Asset>> loadAll(std::string_view folder, std::string_view wantedClass);
	static Ref<Asset> loadFrom(Ref<Bundle> bundle, std::string_view name, std::string_view wantedClass);
};

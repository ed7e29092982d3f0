/*
 * Looks up sprites and materials by name in Assets, and asks first whether the name exists so that
 * a miss can be logged.
 */
#include "frame/display/SpriteManager.h"

#include "engine/assets/Assets.h"

SpriteManager& SpriteManager::instance() {
	static SpriteManager manager;
	return manager;
}

Ref<Sprite> SpriteManager::getReward(const std::string& name) const {
	if (Assets::has<Sprite>(name)) return Assets::find<Sprite>(name);
	Log::warning("SpriteManager:getReward(string name): Sprite ", name, " is null.");
	return {};
}

Ref<Material> SpriteManager::getMaterial(const std::string& name) const {
	if (Assets::has<Material>(name)) return Assets::find<Material>(name);
	Log::warning("SpriteManager:getMaterial(string name):sprite ", name, " is null");
	return {};
}

Ref<Material> SpriteManager::greyUnless(bool isWithinReach) const {
	// An empty material is the normal result for what is within reach, not a sign of a failed
	// lookup.
	return isWithinReach ? Ref<Material>() : getMaterial("Desaturate_Material");
}

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/sound/SoundClip.h"

// How the assets are made that are more than a record.

namespace {
// A line about the drawing, then the drawing.
std::unique_ptr<Asset> makeSprite(std::string_view content) {
	const auto lineEnd = content.find('\n');
	auto sprite = std::make_unique<Sprite>(std::string(content.substr(lineEnd + 1)));
	JsonReader reader = Assets::reader(content.substr(0, lineEnd), Assets::resolver());
	reader.object([&](std::string_view key) {
		if (key == "pivot") {
			Vec2 pivot;
			readValue(reader, pivot);
			sprite->setPivot(pivot);
		} else if (key == "border") {
			Insets border;
			readValue(reader, border);
			sprite->setBorder(border);
		} else {
			reader.refuse(joined("A sprite has no ", key));
		}
	});
	return sprite;
}

const AssetMaker s_sprite("Sprite", makeSprite);
const AssetMaker s_sound("SoundClip", [](std::string_view content) -> std::unique_ptr<Asset> {
	return std::make_unique<SoundClip>(std::string(content));
});
} // namespace

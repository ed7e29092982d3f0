/*
 * Turns a render layer's name into its number, "UI" into 5.
 */
#include "engine/draw/Layers.h"

int renderLayer(std::string_view name) {
	const auto layer = enumValue<RenderLayer>(name, true);
	return layer ? static_cast<int>(*layer) : -1;
}

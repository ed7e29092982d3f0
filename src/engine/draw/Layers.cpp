#include "engine/draw/Layers.h"

SortingLayer sortingLayer(std::string_view name) {
	return enumValue<SortingLayer>(name, true).value_or(SortingLayer::Default);
}

int renderLayer(std::string_view name) {
	const auto layer = enumValue<RenderLayer>(name, true);
	return layer ? static_cast<int>(*layer) : -1;
}

int renderMask(std::initializer_list<std::string_view> names) {
	int mask = 0;
	for (const std::string_view name : names)
		if (const int layer = renderLayer(name); layer >= 0) mask |= 1 << layer;
	return mask;
}

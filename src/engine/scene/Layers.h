#pragma once

#include <array>
#include <string_view>

// The render layers, by which cameras and touch queries choose what they see.
class Layers {
public:
	// -1 for an unknown name.
	static int find(std::string_view name) {
		for (std::size_t i = 0; i < s_names.size(); ++i) {
			if (!name.empty() && s_names[i] == name) return static_cast<int>(i);
		}
		return -1;
	}
	static std::string_view name(int layer) {
		return layer >= 0 && layer < static_cast<int>(s_names.size()) ? s_names[layer] : std::string_view();
	}
	// The layer's bit in a mask; an unknown layer has the last one.
	static constexpr int bit(int layer) { return static_cast<int>(1u << (layer & 31)); }

private:
	static constexpr std::array<std::string_view, 13> s_names{
	    "Default", "", "", "", "", "UI", "UICat", "UICatEquip", "PopupUI", "MainUI", "WorldCat", "WorldCatEquip", "MainhallCanvas"};
};

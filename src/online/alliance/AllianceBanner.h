#pragma once

#include "engine/interface/Image.h"

#include <array>

// The banner of an alliance: a shape and an emblem, each in a colour of its own.
class AllianceBanner : public Component {
public:
	// The account's own, which its id decides: whoever takes another player's name still has another banner.
	void SetBannerOf(const std::string& account);
	// The banner's shape, the emblem, the banner's colour and the emblem's colour, by their places in the settings.
	void SetWholeBanner(const std::array<int, 4>& indexes);
	void SetBannerShape(int index);
	void SetEmblemShape(int index);
	void SetBannerColor(int index);
	void SetEmblemColor(int index);

private:
	Ref<Image> m_colorFill, m_shield, m_emblem;

	FIELDS(AllianceBanner, m_colorFill, m_shield, m_emblem)
};

#pragma once

#include "avatar/showroom/ShowroomSettings.h"
#include "shop/purchase/ItemPreview.h"
#include "story/dialog/SpeakerPortrait.h"

// Draws a sticker, a text, a speaker or a background of the showroom within its rectangle.
class ShowroomPreview : public ItemPreview {
public:
	bool needsRect() const override { return true; }
	void show(const ShowroomChoice& choice);
	// What the item unlocks.
	void show(const ShopItem& item) override;

private:
	void draw(const ShowroomDecal& decal);
	void draw(const ShowroomText& text);
	void draw(const ShowroomDialogSpeaker& speaker);
	void draw(const ShowroomBackground& background);
	void drawSpeaker(Ref<DialogSpeaker> speaker, bool asHead);

	Ref<Image> m_decalImage;
	Ref<Object> m_scenery; // of a background, which fills its frame
	Ref<SpeakerPortrait> m_speaker;

	Ref<Object> m_prefabInstance; // of a text

	FIELDS(ShowroomPreview, m_decalImage, m_scenery, m_speaker)
};

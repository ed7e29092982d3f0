#pragma once

#include "avatar/PlayerCatPart.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// The row of one kind of part, which names what is worn of it. Its marks are hidden until an editor shows them.
class CustomizeKindButton : public Component {
public:
	void show(const PlayerCatPart& worn, bool isSelected);
	// A locked row is dark. The reason may be empty.
	void setLocked(bool isLocked, const std::string& reason);
	// The mark of the season, box or guild that a part comes from; none hides it.
	void setOrigin(Ref<Sprite> gem);

	Ref<Object> m_prompt, m_keptMark;

private:
	Ref<Image> m_image, m_eventGemImage;
	Ref<Sprite> m_normalSprite, m_selectedSprite;
	Ref<Label> m_name, m_errorText;
	Ref<Object> m_lock;

	FIELDS(CustomizeKindButton, m_prompt, m_keptMark, m_image, m_eventGemImage, m_normalSprite, m_selectedSprite,
	       m_name, m_errorText, m_lock)
};

// One colour of a design.
class CustomizeColorButton : public Component {
public:
	void show(const PlayerCatPart& variant, bool isWorn);
	// For the editor that deals in rarity and ownership.
	void showMarks(const PlayerCatPart& variant, bool isNew);

private:
	Ref<Image> m_image;
	Ref<Object> m_ring, m_paw, m_ultimate, m_prompt, m_lock, m_rarity;

	FIELDS(CustomizeColorButton, m_image, m_ring, m_paw, m_ultimate, m_prompt, m_lock, m_rarity)
};

// The two arrows beside the selected row. A prompt on one shows the shorter way to a new part.
class CustomizeArrowButton : public Component {
public:
	void setPosition(Vec3 pos) { object()->setPosition(pos); }
	void leftPrompt(bool shown) { m_leftPrompt->setActive(shown); }
	void rightPrompt(bool shown) { m_rightPrompt->setActive(shown); }

private:
	Ref<Object> m_leftPrompt, m_rightPrompt;

	FIELDS(CustomizeArrowButton, m_leftPrompt, m_rightPrompt)
};

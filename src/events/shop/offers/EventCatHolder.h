#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class CatBoxCatGenerator;
class CatTrait;
class ShopItem;

// A hero who is for sale, at the highest rank: the figure, both skills and the trait.
class EventCatHolder : public Component {
public:
	void show(const ShopItem& item);

private:
	Ref<CatBoxCatGenerator> m_figure;
	Ref<Label> m_name;
	Ref<Image> m_skill1, m_skill2;
	Ref<CatTrait> m_trait;

	FIELDS(EventCatHolder, m_figure, m_name, m_skill1, m_skill2, m_trait)
};

#pragma once

#include "engine/base/Color.h"
#include "engine/draw/Layers.h"
#include "engine/draw/Material.h"
#include "engine/draw/Visual.h"

class Batcher;

// Whatever can be seen: figures, pictures, labels.
class Graphic : public Visual {
public:
	// Draws itself, with its color, where its object is: the batcher takes places in the world. Material, clip and
	// mask are set already.
	virtual void draw(Batcher& batcher) = 0;
	// What it covers, in its object's own coordinates.
	virtual Rect area() const = 0;
	// What it covers in the world.
	Rect bounds() const;

	Graphic* graphic() final { return this; }

	Color color() const { return m_color; }
	void setColor(Color color) { m_color = color; }
	float alpha() const { return m_color.a; }
	void setAlpha(float alpha) { m_color.a = alpha; }
	// None draws plainly.
	Ref<Material> material() const { return m_material; }
	void setMaterial(Ref<Material> material) { m_material = material; }

	SortingLayer sortingLayer() const { return m_sortingLayer; }
	void setSortingLayer(SortingLayer layer) { m_sortingLayer = layer; }
	// Higher ones lie in front on the same layer; equal ones lie as in the tree.
	int order() const { return m_order; }
	void setOrder(int order) { m_order = order; }
	// Shows only where a sprite mask is.
	bool isMasked() const { return m_isMasked; }
	void setMasked(bool masked) { m_isMasked = masked; }

private:
	Color m_color;
	Ref<Material> m_material;
	SortingLayer m_sortingLayer = SortingLayer::Inherited;
	int m_order = 0;
	bool m_isMasked = false;

	FIELDS(Graphic, m_color, m_material, m_sortingLayer, m_order, m_isMasked)
	OPERATIONS(Graphic, setColor, setAlpha, setMaterial, setOrder)
};

#pragma once

#include "core/production/MaterialManagerSave.h"
#include "engine/base/Ref.h"

// The three stations that produce metal, wood and cloth. The document shows it empty: when each station was last
// collected is kept apart.
class MaterialManager : public Referent {
public:
	MaterialManager() { m_MaterialManagerSave.Init(); }

	MaterialManagerSave m_MaterialManagerSave;

	FIELDS(MaterialManager)
};

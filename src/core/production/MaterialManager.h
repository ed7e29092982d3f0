#pragma once

#include "engine/data/Fields.h"

// The three stations that produce metal, wood and cloth. The document shows it empty: when each station was last
// collected is kept apart, so that collecting writes only that.
class MaterialManager : public Referent {
	FIELDS(MaterialManager)
};

#pragma once

#include "devtools/NumberField.h"

// The save editor's page of levels. Buildings are typed as the player counts them, one more than is stored.
class UpgradeLevelManager : public Component {
public:
	static std::vector<NumberEntry> entries();

private:
	void started() override;

	Ref<RowList> m_fields;

	FIELDS(UpgradeLevelManager, m_fields)
};

#pragma once

#include "avatar/showroom/ShowroomManager.h"

// Buttons or sliders that change the selected thing, and are shown while they fit it.
class ShowroomControl : public Component {
public:
	// Without a target it hides.
	void setTarget(Ref<ShowroomObject> target);

protected:
	virtual bool fits(Ref<ShowroomObject> /*target*/) const { return true; }
	// Shows the target's present state.
	virtual void show() {}
	ShowroomManager& manager() const { return *object()->findAbove<ShowroomManager>(); }
	// After a button has done its work.
	void changed() const;

	Ref<ShowroomObject> m_target;

private:
	Ref<Sound> m_clickSound;

	FIELDS(ShowroomControl, m_clickSound)
};

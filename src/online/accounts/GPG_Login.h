#pragma once

#include "engine/scene/Object.h"

// Signs in on a button's press, and shows what belongs to being signed in or out, whenever that changes.
class GPG_Login : public Component {
public:
	void Login();

private:
	void created() override;
	void Init();

	std::vector<Ref<Object>> m_signedOut, m_signedIn;

	FIELDS(GPG_Login, m_signedOut, m_signedIn)
	OPERATIONS(GPG_Login, Login)
};

#pragma once

// All that changes while it lives is saved once, when it ends. Until then every other save is held back. When an
// exception ends it, nothing is saved, since the change may be half done.
class OneSave {
public:
	OneSave();
	~OneSave();
	OneSave(const OneSave&) = delete;
	OneSave& operator=(const OneSave&) = delete;

private:
	int m_exceptions; // that were passing when it began
};

#pragma once

#include <string>

// One file out of a ZIP archive that lies in memory; empty when there is none, or when either is damaged.
std::string readFromZip(const std::string& archive, const std::string& name);

#include "core/config/IniStore.h"

#include <algorithm>
#include <cstdlib>
#include <list>

#include "core/config/IniText.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace {

struct ConfNameInfo {
  std::string name;
  std::string value;
};

struct ConfSecInfo {
  std::string name;
  std::vector<ConfNameInfo> entries;
};

struct ConfFileInfo {
  std::string name;
  std::vector<ConfSecInfo> sections;
};

// What has been read, in the order in which it was first asked for. A list, so that records stay where they
// are.
std::list<ConfFileInfo> m_vcConfFileInfoDef;
int g_iConfErrorCode = kConfFound;

std::vector<std::string> m_vcExternalFile;
std::string g_strExternalResourcePath;  // ends with "/"

// Where a file is read from; it is also the name of its record.
std::string pathOf(const std::string& file) {
  bool external = std::find(m_vcExternalFile.begin(), m_vcExternalFile.end(), file) != m_vcExternalFile.end();
  return external ? g_strExternalResourcePath + file : file;
}

// False when an entry stands before the first section.
bool parse(std::string_view text, ConfFileInfo& info) {
  for (IniText ini(text); ini.next();) {
    if (ini.isSection()) {
      info.sections.push_back({std::string(ini.section()), {}});
    } else if (info.sections.empty()) {
      return false;
    } else {
      info.sections.back().entries.push_back({std::string(ini.key()), std::string(ini.value())});
    }
  }
  return true;
}

// Null, and the reason in g_iConfErrorCode, when the file can't be used; the next look-up tries again.
ConfFileInfo* GetConfFileInfo(const std::string& file) {
  std::string path = pathOf(file);
  for (ConfFileInfo& info : m_vcConfFileInfoDef) {
    if (info.name == path) return &info;
  }
  std::string text = engine::Files::read(path);
  if (text.empty()) {
    g_iConfErrorCode = kConfNoFile;
    return nullptr;
  }
  ConfFileInfo info{path, {}};
  if (!parse(text, info)) {
    g_iConfErrorCode = kConfNoSection;
    return nullptr;
  }
  return &m_vcConfFileInfoDef.emplace_back(std::move(info));
}

// The value, or an empty text.
std::string_view valueIn(const ConfSecInfo& section, std::string_view key) {
  for (const ConfNameInfo& entry : section.entries) {
    if (entry.name == key) return entry.value;
  }
  return {};
}

}  // namespace

int GetValueConf(std::string& out, std::string_view key, const std::string& file, std::string_view section,
                 std::string_view missing) {
  out = missing;
  const ConfFileInfo* info = GetConfFileInfo(file);
  if (!info) return g_iConfErrorCode;
  for (const ConfSecInfo& each : info->sections) {
    if (!section.empty() && each.name != section) continue;
    std::string_view value = valueIn(each, key);
    if (value.empty()) continue;
    out = value;
    return g_iConfErrorCode = kConfFound;
  }
  return g_iConfErrorCode = kConfNoValue;
}

int GetValueConf(int32_t& out, std::string_view key, const std::string& file, std::string_view section,
                 std::string_view missing) {
  std::string text;
  GetValueConf(text, key, file, section, missing);
  out = numberAt(text);
  return g_iConfErrorCode;
}

int GetValueConf(uint16_t& out, std::string_view key, const std::string& file, std::string_view section,
                 std::string_view missing) {
  int32_t value;
  GetValueConf(value, key, file, section, missing);
  out = static_cast<uint16_t>(value);
  return g_iConfErrorCode;
}

int GetValueConf(bool& out, std::string_view key, const std::string& file, std::string_view section,
                 std::string_view missing) {
  int32_t value;
  GetValueConf(value, key, file, section, missing);
  out = value != 0;
  return g_iConfErrorCode;
}

int GetValueConf(float& out, std::string_view key, const std::string& file, std::string_view section,
                 std::string_view missing) {
  std::string text;
  GetValueConf(text, key, file, section, missing);
  out = std::strtof(text.c_str(), nullptr);
  return g_iConfErrorCode;
}

int GetHex(uint32_t& out, std::string_view key, const std::string& file, std::string_view section,
           std::string_view missing) {
  std::string text;
  GetValueConf(text, key, file, section, missing);
  out = static_cast<uint32_t>(std::strtoul(text.c_str(), nullptr, 16));
  return g_iConfErrorCode;
}

int GetConfErrorCode() {
  return g_iConfErrorCode;
}

bool GetConfAllSecName(const std::string& file, std::vector<std::string>& names) {
  const ConfFileInfo* info = GetConfFileInfo(file);
  if (!info) return false;
  for (const ConfSecInfo& section : info->sections) names.push_back(section.name);
  return true;
}

void SetValueConf(const std::string& value, const std::string& key, const std::string& file,
                  const std::string& section) {
  ConfFileInfo* info = GetConfFileInfo(file);
  if (!info) info = &m_vcConfFileInfoDef.emplace_back(ConfFileInfo{pathOf(file), {}});
  auto place = std::find_if(info->sections.begin(), info->sections.end(),
                            [&](const ConfSecInfo& each) { return each.name == section; });
  if (place == info->sections.end()) place = info->sections.insert(place, {section, {}});
  for (ConfNameInfo& entry : place->entries) {
    if (entry.name != key) continue;
    entry.value = value;
    return;
  }
  place->entries.push_back({key, value});
}

void SetValueConf(int32_t value, const std::string& key, const std::string& file,
                  const std::string& section) {
  SetValueConf(std::to_string(value), key, file, section);
}

void SetValueConf(float value, const std::string& key, const std::string& file, const std::string& section) {
  SetValueConf(engine::format("%f", static_cast<double>(value)), key, file, section);
}

void ClearConfInfo(const std::string& file) {
  std::string path = pathOf(file);
  m_vcConfFileInfoDef.remove_if([&](const ConfFileInfo& info) { return info.name == path; });
}

void ClearConfInfo() {
  m_vcConfFileInfoDef.clear();
}

bool FlushConf(const std::string& file) {
  const ConfFileInfo* info = GetConfFileInfo(file);
  if (!info) return false;
  std::string text;
  for (const ConfSecInfo& section : info->sections) {
    text += "[" + section.name + "]\n";
    for (const ConfNameInfo& entry : section.entries) text += entry.name + " = " + entry.value + "\n";
  }
  return engine::Files::write(file, text);
}

void AddExternalConfFile(const std::string& file) {
  m_vcExternalFile.push_back(file);
}

void SetExternalPath(const std::string& folder) {
  g_strExternalResourcePath = folder.ends_with('/') ? folder : folder + '/';
  engine::Files::makeFolder(g_strExternalResourcePath);
}

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/DateHelper.h"
#include "core/config/IniStore.h"
#include "core/config/IniText.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/Base64.h"
#include "core/saved/Json.h"
#include "core/texts/FileString.h"
#include "core/texts/GbkToUtf8.h"
#include "core/texts/TextTools.h"
#include "engine/animation/Armature.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/draw/Image.h"
#include "engine/files/Files.h"
#include "engine/scene/Particles.h"
#include "engine/ui/Layouts.h"
#include "net/service/PacketCodec.h"
#include "server/ServerConfig.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "server/player/UserScoreHelper.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/books/FishLineup.h"
#include "server/sea/books/FishRandSwatch.h"
#include "server/sea/books/FishScript.h"
#include "server/sea/books/FishTrack.h"
#include "server/unused/FishContral.h"

// Reads one kind of input that somebody else may have written. Tests feed all readers with damaged input, the
// fuzzer with anything: none may crash or hang.
struct Reader {
  const char* name;
  std::function<void(const std::string& bytes)> read;
};

// Lets the game find these bytes under that name at once. The writable folder has to be the first of the
// search paths.
inline void placeInMemory(const std::string& name, const std::string& bytes) {
  engine::Files::writeLater(engine::Files::writablePath() + name, [bytes] { return bytes; });
}

inline ReadIniHelper fileWith(const std::string& bytes) {
  ReadIniHelper file;
  file.SetData(bytes);
  return file;
}

inline const std::vector<Reader>& allReaders() {
  static const auto* all = new std::vector<Reader>{
      {"ini store",
       [](const std::string& bytes) {
         placeInMemory("any.ini", bytes);
         ClearConfInfo("any.ini");
         std::vector<std::string> sections;
         GetConfAllSecName("any.ini", sections);
         std::string text;
         float real;
         uint32_t hex;
         for (const std::string& section : sections) GetValueConf(text, "a", "any.ini", section, "none");
         GetValueConf(real, "a", "any.ini");
         GetHex(hex, "a", "any.ini");
       }},
      {"game configuration",
       [](const std::string& bytes) {
         for (const char* name : {"GameConfig.ini", "ChannelConfig_New.ini", "Question.ini",
                                  "ScoreConfig.ini", "ActiveFavorableScore.ini"}) {
           placeInMemory(name, bytes);
         }
         ServerConfig::share()->loadcfg(true);
         ServerConfig::share()->GetGameQuestion(ServerConfig::share()->RandGameQuestion());
       }},
      {"text in ini form",
       [](const std::string& bytes) {
         std::string value;
         IniText::GetValueStr(value, "a", "b", bytes);
         IniText::GetValueInt("a", "b", bytes);
       }},
      {"language and channel",
       [](const std::string& bytes) {
         for (const char* name : {"NewLanguage.dat", "Language.json", "Channel.json"})
           placeInMemory(name, bytes);
         FileString::getStringByID(1);
         FileString::getNoticeString();
       }},
      {"state",
       [](const std::string& bytes) {
         Json::Value value = json::parse(bytes);
         json::number32(value, "a");
         json::real(value, "a");
         json::flag(value, "a");
         for (const Json::Value& each : json::list(value, "a")) json::text(each, "a");
         json::parse(json::write(value));
       }},
      {"score record",
       [](const std::string& bytes) {
         UserScoreStatus status;
         UserScoreHelper::CharToUserScore(status, bytes);
       }},
      {"payout control",
       [](const std::string& bytes) {
         for (const char* name : {"FishControl.ini", "FishControlHelper_2.dat", "UserClass.dat"}) {
           placeInMemory(name, bytes);
         }
         UserClassHelper::share()->load();
         FishControlHelper* control = FishControlHelper::share();
         control->load();
         for (int64_t gold : {1'000'000'000'000l, 1000l}) {
           control->getRate(gold);
           control->payFinish(648, gold);
           control->updateControl();
         }
         UserClassHelper::share()->fire(1, 1000);
       }},
      {"odds ledger",
       [](const std::string& bytes) {
         FishContral::Accumulate accounts;
         FishContral::UserFishStatus status;
         HouseConfig house;
         FishContral::CharToAccumulate(accounts, status, house, bytes);
         FishContral::CharToStep(status, bytes);
       }},
      {"old encoding", [](const std::string& bytes) { GbkToUtf8::ConvertGBKToUtf8(bytes); }},
      {"place-holders", [](const std::string& bytes) { FileString::fill(bytes, {1, "two"}); }},
      {"encoded text",
       [](const std::string& bytes) {
         std::string out;
         HexStringToCharArray(bytes, out);
         base64_decode(bytes);
       }},
      {"date", [](const std::string& bytes) { DateHelper::FormatToTime(DateHelper::StrToTime(bytes)); }},
      {"packets",
       [](const std::string& bytes) {
         PacketCodec client(PacketCodec::kClient);
         PacketCodec service(PacketCodec::kService);
         Packet packet;
         client.encode({5, 2});
         for (PacketCodec* side : {&client, &service}) {
           side->receive(bytes);
           while (side->next(packet) == PacketCodec::kPacket) continue;
         }
       }},
      {"fish types",
       [](const std::string& bytes) {
         std::vector<FishSpace::SingleFishInfo> small, big;
         placeInMemory("toll9_fish.conf", bytes);
         placeInMemory("toll9_task.ini", bytes);
         FishSpace::FishConfInfo::AnalyCfg(small, big, 9);
         FishSpace::FishTask::share()->readConfig(9);
       }},
      {"track",
       [](const std::string& bytes) {
         ReadIniHelper file = fileWith(bytes);
         FishSpace::VectorTrackInfo track;
         FishSpace::FishTrack::ParseTrack(file, 0, track);
       }},
      {"script",
       [](const std::string& bytes) {
         ReadIniHelper file = fileWith(bytes);
         int mark = 0;
         std::vector<FishSpace::ScriptFrame> frames;
         FishSpace::FishScript::ParseScript(file, mark, frames);
       }},
      {"line-up",
       [](const std::string& bytes) {
         ReadIniHelper file = fileWith(bytes);
         std::vector<FishSpace::LineupInfo> windows;
         FishSpace::FishLineup::ParseLineup(file, windows);
       }},
      {"swatch",
       [](const std::string& bytes) {
         ReadIniHelper file = fileWith(bytes);
         std::vector<FishSpace::FishInSwatch> fish;
         FishSpace::FishRandSwatch::ParseSwatch(file, fish);
       }},
      {"sheet",
       [](const std::string& bytes) {
         static const bool painted = engine::Image{8, 8, std::vector<uint8_t>(8 * 8 * 4)}.save("any.png");
         placeInMemory("any.plist", bytes);
         if (painted) engine::Pictures::addSheet("any.plist");
         engine::Pictures::dropSheet("any.plist");
         placeInMemory("SheetIndex.txt", bytes);
         engine::Pictures::dropAll();
         engine::Pictures::frame("a");
         engine::Object::sweep();
       }},
      {"picture",
       [](const std::string& bytes) {
         placeInMemory("any.png", bytes);
         engine::Image::read("any.png");
       }},
      {"frame animation",
       [](const std::string& bytes) {
         placeInMemory("any.plist", bytes);
         engine::FrameAnimations::find("any");
         engine::FrameAnimations::dropAll();
         engine::Object::sweep();
       }},
      {"particles",
       [](const std::string& bytes) {
         static int number = 0;  // a new name each time, since a good file is read only once
         std::string name = "any" + std::to_string(++number % 1000) + ".plist";
         placeInMemory(name, bytes);
         engine::Particles::create(name);
         engine::Object::sweep();
       }},
      {"layout",
       [](const std::string& bytes) {
         placeInMemory("any.json", bytes);
         engine::Layouts::load("any.json");
         engine::Object::sweep();
       }},
      {"armature",
       [](const std::string& bytes) {
         placeInMemory("any.ExportJson", bytes);
         engine::Armature::addFile("any.ExportJson");
         engine::Armature::dropFile("any.ExportJson");
         engine::Object::sweep();
       }},
      {"list of files",
       [](const std::string& bytes) {
         placeInMemory("any.dat", bytes);
         ReadIniHelper list;
         list.ReadDirectFile("any.dat");
         std::string line;
         while (list.GetNextFileBuffer() && list.GetFileID() != 0) {
           while (list.GetNextLine(line)) continue;
         }
       }},
  };
  return *all;
}

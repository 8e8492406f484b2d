#pragma once

#include <vector>

class Life;
class Pastime;

// What a player does apart from shooting, in the order in which he does it.
struct Evening {
  const char* name;  // in the report
  Pastime* (*begin)(Life& life, double& earned);

  static const std::vector<Evening>& list();
};
